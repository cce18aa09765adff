/*
 * Creates the vertex array and buffers on the first Bind of each device session, refills them when
 * Version has changed, and passes their names to Device on finalization.
 */
using Silk.NET.OpenGL;

namespace Sorvik.Engine;

/// <summary>The mesh's copy on the graphics card.</summary>
public sealed partial class Mesh
{
    private uint array, vertexBuffer, indexBuffer;
    private int session, sentVersion;

    ~Mesh()
    {
        // Zero means the mesh was never bound, so it owns nothing on the card.
        if (array == 0) return;
        Device.DiscardVertexArray(array, session);
        Device.DiscardBuffer(vertexBuffer, session);
        Device.DiscardBuffer(indexBuffer, session);
    }

    /// <summary>Binds the vertex array, uploading pending changes first.</summary>
    internal void Bind()
    {
        var gl = Device.Gl;
        if (array == 0 || session != Device.Session)
        {
            session = Device.Session;
            (array, vertexBuffer, indexBuffer) = (gl.GenVertexArray(), gl.GenBuffer(), gl.GenBuffer());
            gl.BindVertexArray(array);
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
            gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
            VertexLayout.Vertices();
            // The constructor's call to Changed makes Version at least 1, so 0 forces the upload
            // below.
            sentVersion = 0;
        }
        gl.BindVertexArray(array);
        if (sentVersion == Version) return;
        sentVersion = Version;
        // A vertex array remembers its index buffer but not the ArrayBuffer binding, so only the
        // latter is bound again.
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, vertices, BufferUsageARB.StaticDraw);
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
    }
}
