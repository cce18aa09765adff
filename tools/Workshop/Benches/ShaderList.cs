using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>Writes every variant of every shader into a folder. CI gives them to a compiler that is stricter than Mesa's.</summary>
internal static class ShaderList
{
    public static int Write(string folder)
    {
        Directory.CreateDirectory(folder);
        // Its shaders are found once the content is loaded.
        ContentPainters.Register();
        int count = 0;
        foreach (string name in Shader.Names)
            foreach (var (keywords, vertex, fragment) in Shader.Get(name).Variants())
            {
                string path = Path.Combine(folder, $"{name}-{keywords}".TrimEnd('-'));
                File.WriteAllText(path + ".vert", vertex);
                File.WriteAllText(path + ".frag", fragment);
                count++;
            }
        Console.WriteLine($"{count} variants of {Shader.Names.Count()} shaders");
        return count > 0 ? 0 : 1;
    }
}
