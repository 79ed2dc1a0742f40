using System.Collections.Concurrent;

namespace Vantor.Engine;

/// <summary>Objects on the graphics card that are no longer used. Any thread can add them, but only the drawing thread can delete them.</summary>
internal static unsafe class GpuTrash
{
    public enum Kind
    {
        Texture,
        Renderbuffer,
        Framebuffer,
        Program,
    }

    private static readonly ConcurrentQueue<(Kind Kind, uint Id)> _unusedObjects = new();

    public static void Add(Kind kind, uint id)
    {
        if (id != 0)
        {
            _unusedObjects.Enqueue((kind, id));
        }
    }

    /// <summary>Deletes the objects. Only for the drawing thread.</summary>
    public static void Empty()
    {
        while (_unusedObjects.TryDequeue(out var unused))
        {
            var id = unused.Id;
            switch (unused.Kind)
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

    /// <summary>Empties the list without deleting the objects. Called before the window closes, which deletes them.</summary>
    public static void Forget() => _unusedObjects.Clear();
}
