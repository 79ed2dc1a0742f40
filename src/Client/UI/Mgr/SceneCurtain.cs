namespace Vantor.UI.Mgr;

/// <summary>
/// Stops the main camera from drawing the scene while full-screen panels are open. When the last one closes, the camera draws
/// again what it drew before.
/// </summary>
internal sealed class SceneCurtain
{
    private readonly List<UIBase> _panels = [];
    private Camera? _camera;
    private int _RawCullingMask;

    public void Close(UIBase panel)
    {
        if (_panels.Count == 0)
        {
            _camera = Camera.Main;
            _RawCullingMask = _camera == null ? Layers.All : _camera.CullingMask;
        }
        _panels.Remove(panel);
        _panels.Add(panel);
        Show(0);
    }

    public void Open(UIBase panel)
    {
        if (_panels.Remove(panel) && _panels.Count == 0)
        {
            Show(_RawCullingMask);
        }
    }

    public void OpenAll()
    {
        if (_panels.Count > 0)
        {
            _panels.Clear();
            Show(_RawCullingMask);
        }
    }

    private void Show(int mask)
    {
        if (_camera != null)
        {
            _camera.CullingMask = mask;
            if (mask != 0)
            {
                MainThread.Post(SceneController.singleton.OnSceneSeen);
            }
        }
    }
}
