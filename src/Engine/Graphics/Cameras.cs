namespace Vantor.Engine;

/// <summary>The active cameras, and their turn in the frame.</summary>
internal static class Cameras
{
    /// <summary>In seconds. After that, a still picture is shown again all the same: the window may have been covered.</summary>
    private const double _longestStill = 0.5;

    private static readonly List<Camera> _active = [];
    private static double _drawn;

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
        _drawn = 0;
    }

    /// <summary>Every active camera draws, lower depths first. When all would look as it did, nothing is drawn, unless someone waits to take the picture.</summary>
    public static void Draw()
    {
        Display.Arrange();
        if (Time.RealNow < _drawn + _longestStill && !SeeThings() && InterfaceRenderer.IsStill() && !Routines.Await(WaitPhase.EndOfFrame))
        {
            return;
        }
        _drawn = Time.RealNow;
        SortByDepth();
        for (var i = 0; i < _active.Count; i++)
        {
            try
            {
                _active[i].RenderInTurn();
            }
            catch (Exception error)
            {
                Log.Error(error, _active[i].Place("drawing"));
            }
        }
        Loop.Platform.Gpu?.DrawInterface(null);
    }

    private static bool SeeThings()
    {
        foreach (var camera in _active)
        {
            if (Renderers.AreSeen(camera))
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Cameras of equal depth keep their order. There are few, mostly in order already.</summary>
    private static void SortByDepth()
    {
        for (var i = 1; i < _active.Count; i++)
        {
            for (var at = i; at > 0 && _active[at - 1].Depth > _active[at].Depth; at--)
            {
                (_active[at - 1], _active[at]) = (_active[at], _active[at - 1]);
            }
        }
    }
}
