namespace Vantor.Engine;

/// <summary>Draws the canvases of a camera, with the 3D objects between their elements.</summary>
public static class InterfaceRenderer
{
    private static readonly List<InterfacePicture> _pictures = [];

    /// <summary>Version of the <see cref="Display"/> when the interface was last drawn.</summary>
    private static int _drawnVersion = -1;

    /// <summary>Draws the canvases of a camera; null draws those without a camera. Called at most once per frame and camera, after its 3D scene.</summary>
    public static void Draw(Camera? camera, InterfaceSurface surface)
    {
        Display.Refresh();
        _drawnVersion = Display.Version;
        if (HasCanvas(camera))
        {
            FindPicture(camera, surface).Draw(surface);
        }
    }

    /// <summary>Whether the interface is unchanged since it was last drawn. Always false if it contains 3D objects, which may have changed.</summary>
    internal static bool IsUnchanged()
    {
        if (_drawnVersion != Display.Version)
        {
            return false;
        }
        Display.Refresh();
        foreach (var entry in Display.Entries)
        {
            // An entry without an item is a 3D object. Shapes of masks aren't drawn. Items within a CachedPictureItem are drawn by that
            // item, which has an entry of its own.
            if (entry.Item is not { } item || (!item.IsShapeOnly && item.ContainingPicture == null && item.LastDrawing.Version != item.Version))
            {
                return false;
            }
        }
        return true;
    }

    internal static void Reset()
    {
        _drawnVersion = -1;
        foreach (var picture in _pictures)
        {
            picture.Dispose();
        }
        _pictures.Clear();
    }

    internal static bool HasCanvas(Camera? camera)
    {
        foreach (var canvas in Canvas.Active)
        {
            if (canvas.Camera == camera && canvas.IsRoot)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Returns the cached picture for a camera. Removes pictures of destroyed cameras.</summary>
    private static InterfacePicture FindPicture(Camera? camera, InterfaceSurface surface)
    {
        var size = surface.Canvas.DeviceClipBounds;
        InterfacePicture? found = null;
        for (var i = _pictures.Count - 1; i >= 0; i--)
        {
            var picture = _pictures[i];
            var isOfCamera = ReferenceEquals(picture.Camera, camera);
            if ((isOfCamera && !picture.Fits(surface.Context, size)) || ((object?)picture.Camera != null && picture.Camera == null))
            {
                picture.Dispose();
                _pictures.RemoveAt(i);
            }
            else if (isOfCamera)
            {
                found = picture;
            }
        }
        if (found == null)
        {
            _pictures.Add(found = new InterfacePicture(camera, surface.Context, size));
        }
        return found;
    }
}
