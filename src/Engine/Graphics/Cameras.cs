namespace Vantor.Engine;

/// <summary>The active cameras, which draw once per frame.</summary>
internal static class Cameras
{
    /// <summary>Seconds after which an unchanged picture is drawn again, since the window may have been covered.</summary>
    private const double _redrawInterval = 0.5;

    private static readonly List<Camera> _active = [];
    private static double _lastDrawTime;

    public static Camera? Main
    {
        get
        {
            foreach (var camera in _active)
            {
                if (camera.Owner.Tag == Camera.MainTag)
                {
                    return camera;
                }
            }
            return null;
        }
    }

    public static void Add(Camera camera) => _active.Add(camera);

    public static void Remove(Camera camera) => _active.Remove(camera);

    public static void Reset()
    {
        _active.Clear();
        _lastDrawTime = 0;
    }

    /// <summary>
    /// Lets every active camera draw, lower depths first. If only the interface is visible and hasn't changed, they draw only after
    /// <see cref="_redrawInterval"/>, or if a routine waits for the end of the frame to read the picture. In a minimised window, they draw only for
    /// such a routine.
    /// </summary>
    public static void Draw()
    {
        if (Screen.IsMinimized && !Routines.IsAwaited(WaitPhase.EndOfFrame))
        {
            return;
        }
        Display.Arrange(); // finds out which renderers belong to the interface
        if (Time.RealNow < _lastDrawTime + _redrawInterval &&
            !HasVisibleRenderers() && InterfaceRenderer.IsUnchanged() && !Routines.IsAwaited(WaitPhase.EndOfFrame))
        {
            return;
        }
        _lastDrawTime = Time.RealNow;
        SortByDepth();
        for (var i = 0; i < _active.Count; i++)
        {
            try
            {
                _active[i].RenderWithEvents();
            }
            catch (Exception error)
            {
                Log.Error(error, _active[i].DescribeForLog("drawing"));
            }
        }
        Loop.Platform.Gpu?.DrawInterface(camera: null); // the canvases that belong to no camera
    }

    private static bool HasVisibleRenderers()
    {
        foreach (var camera in _active)
        {
            if (Renderers.HasAnyFor(camera))
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>
    /// Sorts the cameras by depth; cameras of equal depth keep their order. An insertion sort is enough, since there are few cameras, mostly in order
    /// already.
    /// </summary>
    private static void SortByDepth()
    {
        for (var i = 1; i < _active.Count; i++)
        {
            for (var index = i; index > 0 && _active[index - 1].Depth > _active[index].Depth; index--)
            {
                (_active[index - 1], _active[index]) = (_active[index], _active[index - 1]);
            }
        }
    }
}
