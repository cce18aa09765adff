/*
 * Builds an OpenGL program from a shader's code and a set of keywords, and feeds it uniforms
 * whenever something is drawn with it. The constructor compiles and links both stages, then
 * FindValues sorts the active uniforms into texture slots, each with a fixed unit, and plain
 * values. Use looks both up in the material, then in the global one, then among the shader's
 * defaults. A program belongs to the GL context it was made in, so Shader drops its programs when
 * the device session changes.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>A shader compiled for one set of keywords, with its uniform locations.</summary>
internal sealed unsafe class ShaderProgram
{
    private record struct Value(int Location, int Id, UniformType Type);
    /// <summary>
    /// PlaceLocation is -1 if the program has no active uniform named like the sampler plus "_ST".
    /// </summary>
    private record struct Slot(int Unit, int Id, int PlaceLocation);

    private readonly uint id;
    private readonly List<Value> values = [];
    private readonly List<Slot> slots = [];
    /// <summary>
    /// Uniforms keep their values inside the program object, so each program remembers for itself
    /// what was uploaded last.
    /// </summary>
    private int lastMaterial, lastVersion, lastGlobalVersion;

    public ShaderProgram(string name, string code, IEnumerable<string> keywords)
    {
        var gl = Device.Gl;
        var texts = Texts(code, keywords);
        uint vertex = Compile(gl, name, ShaderType.VertexShader, texts.Vertex);
        uint fragment = Compile(gl, name, ShaderType.FragmentShader, texts.Fragment);
        id = gl.CreateProgram();
        gl.AttachShader(id, vertex);
        gl.AttachShader(id, fragment);
        gl.LinkProgram(id);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidDataException($"Shader '{name}' can't be linked: {gl.GetProgramInfoLog(id)}");
        // This only marks the two stages: OpenGL keeps them while they are attached to the
        // program.
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);

        uint block = gl.GetUniformBlockIndex(id, "Frame");
        // The largest uint is OpenGL's invalid index, returned when this variant has no active
        // Frame block.
        if (block != uint.MaxValue) gl.UniformBlockBinding(id, block, 0);
        FindValues(gl);
    }

    /// <summary>What the compiler gets for both stages.</summary>
    public static (string Vertex, string Fragment) Texts(string code, IEnumerable<string> keywords)
    {
        // The #line directive restarts the count after the defines, so that error messages give
        // line numbers of the code with its includes expanded, however many keywords are set.
        string defines = string.Concat(keywords.Select(static keyword => $"#define {keyword}\n")) + "#line 1\n" + code;
        // The #version line has to come first. One "vary" declaration serves both stages: it is an
        // output of the vertex stage and an input of the fragment stage.
        return ("#version 330 core\n#define VERTEX\n#define vary out\n" + defines,
            "#version 330 core\n#define FRAGMENT\n#define vary in\n" + defines);
    }

    private static uint Compile(GL gl, string name, ShaderType stage, string text)
    {
        uint shader = gl.CreateShader(stage);
        gl.ShaderSource(shader, text);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidDataException($"Shader '{name}', {stage}: {gl.GetShaderInfoLog(shader)}");
        return shader;
    }

    private void FindValues(GL gl)
    {
        // Uniform1 below writes to the program in use, so this one has to be current.
        gl.UseProgram(id);
        int count = gl.GetProgram(id, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            string name = gl.GetActiveUniform(id, i, out _, out UniformType type);
            int location = gl.GetUniformLocation(id, name);
            // Members of a uniform block have no location. A "_ST" uniform is looked up with its
            // sampler instead.
            if (location < 0 || name.EndsWith("_ST")) continue;
            if (type is UniformType.Sampler2D or UniformType.Sampler2DArray)
            {
                // A sampler's unit is its index in the list, so it is set once here: the second
                // one found reads from unit 1.
                gl.Uniform1(location, slots.Count);
                slots.Add(new Slot(slots.Count, ((ValueName)name).Id, gl.GetUniformLocation(id, name + "_ST")));
            }
            else values.Add(new Value(location, ((ValueName)name).Id, type));
        }
    }

    /// <summary>Binds the program and uploads a material's values, skipping those that have not changed.</summary>
    public void Use(Material material, Shader shader)
    {
        var gl = Device.Gl;
        gl.UseProgram(id);
        foreach (var slot in slots)
        {
            // An entry without a texture counts as not found. The place is the material's even if
            // the texture comes from elsewhere.
            var texture = material.FindsTexture(new ValueName(slot.Id), out var own, out var place) && own != null ? own
                : Material.Global.FindsTexture(new ValueName(slot.Id), out var global, out _) && global != null ? global
                : shader.TextureOf(slot.Id);
            // Units are shared by all programs, so textures are bound on each use, before the
            // check below. Bind acts on the active unit, which must be chosen first.
            gl.ActiveTexture(TextureUnit.Texture0 + slot.Unit);
            texture.Bind();
            if (slot.PlaceLocation >= 0) gl.Uniform4(slot.PlaceLocation, place.X, place.Y, place.Z, place.W);
        }
        if (material.Serial == lastMaterial && material.Version == lastVersion && Material.Global.Version == lastGlobalVersion)
            return;
        (lastMaterial, lastVersion, lastGlobalVersion) = (material.Serial, material.Version, Material.Global.Version);
        foreach (var value in values)
        {
            var name = new ValueName(value.Id);
            // The first one that knows the name wins; if even the shader has no default, the
            // number is zero.
            if (!material.Finds(name, out var number) && !Material.Global.Finds(name, out number)) shader.Finds(name, out number);
            Send(gl, value, number);
        }
    }

    private static void Send(GL gl, in Value value, Vector4 number)
    {
        // Numbers are stored as four floats whatever the uniform's type; a smaller type takes the
        // first components, and an int drops the fraction.
        switch (value.Type)
        {
            case UniformType.Float: gl.Uniform1(value.Location, number.X); break;
            case UniformType.FloatVec2: gl.Uniform2(value.Location, number.X, number.Y); break;
            case UniformType.FloatVec3: gl.Uniform3(value.Location, number.X, number.Y, number.Z); break;
            case UniformType.FloatVec4: gl.Uniform4(value.Location, number.X, number.Y, number.Z, number.W); break;
            case UniformType.Int: gl.Uniform1(value.Location, (int)number.X); break;
        }
    }
}
