using System.Runtime.CompilerServices;
using Sorvik.Balance;

// "dotnet run --project tools/Balance" writes the balance tables that follow from formulas, or only the named ones, over the old files.
// The other tables of that folder are written by hand.
// "dotnet run --project tools/Balance road" drives down the roads of all stages and prints what stands there and what it gives.
// "dotnet run --project tools/Balance walk" plays the whole story with the built-in tables, and prints the progress.
var tables = new Dictionary<string, Func<string>>
{
    ["vehicle"] = VehicleTable.Write,
    ["weapon"] = WeaponTable.Write,
    ["parts"] = PartTable.Write,
    ["level"] = StageTable.Write,
    ["quests"] = QuestTable.Write,
    ["endurance"] = LeagueTable.Write,
};

Rules.Load();
if (args is ["walk"])
{
    foreach (var driver in new[] { Driver.Careful, Driver.Clumsy })
    {
        var walk = new Walk(driver, Stage.All());
        Console.WriteLine($"A {driver.Name} driver\n{Step.Print(walk.Steps)}" +
            $"Skipped: {string.Join(", ", walk.Skipped)}\nGold: {walk.Gold}\n");
    }
    return 0;
}

if (args is ["road"])
{
    TestDriver.Print();
    return 0;
}

foreach (string name in args.Length > 0 ? args : [.. tables.Keys])
{
    if (!tables.TryGetValue(name, out var write))
    {
        Console.Error.WriteLine($"'{name}' is not written by a formula. These are: {string.Join(", ", tables.Keys)}");
        return 1;
    }
    string text = write();
    if (name == "level" && StageFaults.In(text) is { Count: > 0 } faults)
    {
        Console.Error.WriteLine($"The level table is not written, because stages can't be won:\n{string.Join('\n', faults)}");
        return 1;
    }
    string file = Path.Combine(Here(), "..", "..", "src", "Content", "Balance", name + ".txt");
    File.WriteAllText(file, text);
    Console.WriteLine(Path.GetFullPath(file));
}
return 0;

static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
