using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;
using Sorvik.Server;

if (args is ["--make-assets", var pack, var sources, var keep]) return AssetList.Make(pack, sources, keep);

try
{
    Assets.Open(Path.Combine(AppContext.BaseDirectory, Assets.FileName));
    GameDatas.SetDefaultTexts(type => BalanceTexts.Read(type.ToString()));
    Localization.OpenTexts = Languages.Read;
    var server = new GameServer(
        Settings.Folder == "" ? "" : Path.Combine(Settings.Folder, "accounts.json"), ServerLink.Tag, ServerBalances.BuiltIn(), () => Clock.Now)
    {
        Log = Log.Warn,
    };
    ServerLink.LocalServer = server.Answer;
    GameLoop.Frame(0);
    return 0;
}
catch (PackException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
