namespace Vantor.UI.Mgr;

/// <summary>Stops the main camera from drawing the scene while full-screen panels are open.</summary>
internal sealed class SceneHider
{
    private readonly List<UIBase> _panels = [];
    private Camera? _camera;

    /// <summary>The layers that the camera shows while the scene is visible.</summary>
    private int _RawCullingMask;

    /// <summary>Hides the scene until this panel, and all others that hide it, have closed.</summary>
    public void HideScene(UIBase panel)
    {
        if (_panels.Count == 0)
        {
            _camera = Camera.Main;
            _RawCullingMask = _camera == null ? Layers.All : _camera.CullingMask;
        }
        _panels.Remove(panel);
        _panels.Add(panel);
        SetMask(0);
    }

    /// <summary>Called when a panel no longer hides the scene. Shows the scene if no other panel hides it.</summary>
    public void ShowScene(UIBase panel)
    {
        if (_panels.Remove(panel) && _panels.Count == 0)
        {
            SetMask(_RawCullingMask);
        }
    }

    /// <summary>Shows the scene, even if there are panels that hide it.</summary>
    public void ShowSceneNow()
    {
        if (_panels.Count > 0)
        {
            _panels.Clear();
            SetMask(_RawCullingMask);
        }
    }

    private void SetMask(int mask)
    {
        if (_camera != null)
        {
            _camera.CullingMask = mask;
            if (mask != 0)
            {
                MainThread.Post(SceneController.singleton.OnSceneVisible);
            }
        }
    }
}
