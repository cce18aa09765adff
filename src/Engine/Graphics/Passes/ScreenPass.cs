/*
 * Uploads one triangle at construction, then draws it with any given material into the framebuffer
 * and viewport that are set at that moment.
 */
using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>A full-screen triangle, for the sky and all post-processing passes.</summary>
internal sealed unsafe class ScreenPass
{
    private readonly uint array;

    public ScreenPass()
    {
        var gl = Device.Gl;
        array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, gl.GenBuffer());
        // The long side passes through the corner (1, 1), so this one triangle covers the whole
        // square from -1 to 1.
        gl.BufferData<float>(BufferTargetARB.ArrayBuffer, [-1, -1, 0, -1, 3, 0, 3, -1, 0], BufferUsageARB.StaticDraw);
        gl.EnableVertexAttribArray(0);
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, 0, null);
    }

    public void Draw(Material material)
    {
        Renderer.Use(material);
        Device.Gl.BindVertexArray(array);
        Device.Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        Renderer.Count(1);
    }
}
