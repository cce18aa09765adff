/*
 * GetPVPSaveData builds a new object from the ID on each call.
 */
namespace Sorvik.Game;

public static partial class User
{
    public static PVPSaveData GetPVPSaveData(int pvpID) => new(pvpID);
}
