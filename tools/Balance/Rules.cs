using Sorvik.Content;
using Sorvik.Game;

namespace Sorvik.Balance;

/// <summary>Loads the game's built-in balance tables, so that the formulas use the game's own figures.</summary>
public static class Rules
{
    public static void Load()
    {
        GameDatas.SetDefaultTexts(type => BalanceTexts.Read(type.ToString()));
        Boot.Start();
        GameDatas.LoadGeneralDatas();
        GameDatas.LoadMysteryBoxDatas();
        foreach (var car in VehicleDatas.datas) car.LoadVehicleDatas();
        foreach (var weapon in WeaponDatas.datas) weapon.LoadWeaponDatas();
    }
}
