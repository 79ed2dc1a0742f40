using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>All active renderers, in the world and in the interface.</summary>
internal static class Renderers
{
    private static readonly List<Renderer> _active = [];

    public static void Add(Renderer renderer)
    {
        renderer.Slot = _active.Count;
        _active.Add(renderer);
    }

    public static void Remove(Renderer renderer)
    {
        var last = _active[^1]; // takes the place of the removed renderer, so that no others have to move
        _active[renderer.Slot] = last;
        last.Slot = renderer.Slot;
        _active.RemoveAt(_active.Count - 1);
    }

    public static void Reset() => _active.Clear();

    /// <summary>Whether a camera's layers contain any renderer that isn't drawn with the interface.</summary>
    public static bool HasAnyFor(Camera camera)
    {
        foreach (var renderer in CollectionsMarshal.AsSpan(_active))
        {
            if ((camera.CullingMask & (1 << renderer.Owner.Layer)) != 0 && !renderer.IsEmbedded)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Adds everything that a camera may see to its list, except renderers that are drawn with the interface.</summary>
    public static void Collect(DrawList list, Camera camera)
    {
        if (camera.CullingMask == 0)
        {
            return;
        }
        foreach (var renderer in CollectionsMarshal.AsSpan(_active))
        {
            if ((camera.CullingMask & (1 << renderer.Owner.Layer)) != 0 && !renderer.IsEmbedded && list.Frustum.Sees(renderer.Bounds))
            {
                renderer.Collect(list, camera);
            }
        }
    }
}
