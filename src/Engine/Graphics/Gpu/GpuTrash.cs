using System.Collections.Concurrent;

namespace Vantor.Engine;

/// <summary>
/// Things on the graphics card whose owners are gone. Textures are mostly just forgotten by the game, so the
/// garbage collector brings them here, and the drawing thread deletes them.
/// </summary>
internal static unsafe class GpuTrash
{
    public enum Kind
    {
        Texture,
        Renderbuffer,
        Framebuffer,
        Program,
    }

    private static readonly ConcurrentQueue<(Kind Kind, uint Id)> _waiting = new();

    public static void Add(Kind kind, uint id)
    {
        if (id != 0)
        {
            _waiting.Enqueue((kind, id));
        }
    }

    public static void Empty()
    {
        while (_waiting.TryDequeue(out var thing))
        {
            var id = thing.Id;
            switch (thing.Kind)
            {
                case Kind.Texture:
                    Gl.DeleteTextures(1, &id);
                    break;
                case Kind.Renderbuffer:
                    Gl.DeleteRenderbuffers(1, &id);
                    break;
                case Kind.Framebuffer:
                    Gl.DeleteFramebuffers(1, &id);
                    break;
                case Kind.Program:
                    Gl.DeleteProgram(id);
                    break;
            }
        }
    }

    /// <summary>The context is gone, and everything with it.</summary>
    public static void Forget() => _waiting.Clear();
}
