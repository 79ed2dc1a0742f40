namespace Vantor.Engine;

/// <summary>The active cameras, and their turn in the frame.</summary>
internal static class Cameras
{
    private static readonly List<Camera> _active = [];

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

    public static void Reset() => _active.Clear();

    /// <summary>Every active camera draws, lower depths first.</summary>
    public static void Draw()
    {
        Display.Arrange();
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
