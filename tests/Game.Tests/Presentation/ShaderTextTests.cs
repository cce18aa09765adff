/*
 * Checks the shader sources as plain text, without compiling them or needing a graphics card. It
 * collects the .glsl resources embedded in two assemblies and applies two rules to each: the text
 * is pure ASCII, and smoothstep gets rising edges, since GLSL leaves the result undefined
 * otherwise. A failure names the shader concerned.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Presentation;

/// <summary>Shader mistakes that the software renderer accepts and graphics cards reject.</summary>
public sealed class ShaderTextTests
{
    [Fact]
    public void No_shader_relies_on_what_the_language_leaves_undefined()
    {
        Assembly[] projects = [typeof(Shader).Assembly, typeof(BalanceTexts).Assembly];
        var shaders = projects.SelectMany(static project => project.GetManifestResourceNames().Where(static name => name.EndsWith(".glsl"))
            .Select(name => (Name: name, Text: new StreamReader(project.GetManifestResourceStream(name)!).ReadToEnd()))).ToList();
        // Without this, a renamed resource extension would leave the loop empty and the test
        // green.
        Assert.NotEmpty(shaders);
        foreach (var (name, text) in shaders)
        {
            Assert.True(text.All(char.IsAscii), $"{name}: some drivers refuse other characters than ASCII, even in comments");
            // Only calls with two literal edges match: smoothstep(0.2, 0.8, x) compares 0.2 with
            // 0.8, while a call with a variable as an edge is passed over.
            foreach (Match call in Regex.Matches(text, @"smoothstep\((-?[\d.]+), (-?[\d.]+),"))
                Assert.True(Edge(call, 1) < Edge(call, 2), $"{name}: the edges of {call.Value} must rise");
        }

        static float Edge(Match call, int index) => float.Parse(call.Groups[index].Value, CultureInfo.InvariantCulture);
    }
}
