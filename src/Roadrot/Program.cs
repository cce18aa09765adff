using Sorvik.Content;
using Sorvik.Engine;

if (args is ["--make-assets", var pack, var sources, var keep]) return AssetList.Make(pack, sources, keep);

try
{
    Assets.Open(Path.Combine(AppContext.BaseDirectory, Assets.FileName));
    GameLoop.Frame(0);
    return 0;
}
catch (PackException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
