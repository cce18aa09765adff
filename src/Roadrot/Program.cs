using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;
using Sorvik.Server;

if (args is ["--make-assets", var pack, var sources, var keep]) return AssetList.Make(pack, sources, keep);

// "--data DIR" keeps settings and accounts somewhere else than the player's own.
int data = Array.IndexOf(args, "--data") + 1;
Settings.Open(data > 0 && data < args.Length ? args[data] : Settings.FolderOf("Roadrot"));
try
{
    Assets.Open(Path.Combine(AppContext.BaseDirectory, Assets.FileName));
    GameDatas.SetDefaultTexts(type => BalanceTexts.Read(type.ToString()));
    Localization.OpenTexts = Languages.Read;
    var server = new GameServer(
        Path.Combine(Settings.Folder, "accounts.json"), ServerLink.Tag, ServerBalances.BuiltIn(), () => Clock.Now)
    {
        Log = Log.Warn,
    };
    ServerLink.LocalServer = server.Answer;
    Boot.Start();
    GameLoop.Frame(0);
    return 0;
}
catch (PackException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
finally
{
    Settings.Flush();
}
