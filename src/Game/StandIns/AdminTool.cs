/*
 * Accepts transactions, save data and send requests through one shared instance and discards them:
 * the methods are empty, so nothing is collected or sent.
 */
namespace Sorvik.Game;

public sealed class AdminTool
{
    public static readonly AdminTool Instance = new();

    public void AddTransactionToBulk(eItemID currency, int currencyAmount, string item) { }
    public void AddVehicleSaveDataToBulk(Vehicle vehicle) { }
    public void Send_Login() { }
    public void Send_UpdateUserInfo() { }
    public void Send_Progress() { }
    public void Send_VehicleSaveData() { }
    public void Send_WeaponSaveData() { }
    public void Send_BulkTransactions() { }
}
