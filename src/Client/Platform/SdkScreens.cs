using Vantor.SDK;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Account;

/// <summary>Shows the account SDK's own screens above those of the game, which can't be clicked while one is open.</summary>
internal sealed class SdkScreens
{
    /// <summary>The open screens, the topmost one last.</summary>
    private readonly List<SceneObject> _open = [];

    /// <summary>The layer below the topmost screen, which keeps clicks from the screens behind it.</summary>
    private LayerBackground? _background;

    /// <summary>Removes all screens. Called when the game restarts, because the account SDK is restarted, too.</summary>
    public static void Clear()
    {
        var canvas = UIMgr.instance.VantorSDKCanvas;
        canvas.Owner.SetActive(false);
        for (var i = canvas.ChildCount - 1; i >= 0; i--)
        {
            EngineObject.Destroy(canvas.Child(i).Owner);
        }
    }

    public T Show<T>(string skin) where T : VantorScreen, new()
    {
        const string bundle = "ui_account_sdkscreens_prefab.vantor_ab";
        const int openAnimation = 202;
        var canvas = UIMgr.instance.VantorSDKCanvas;
        canvas.Owner.SetActive(true);
        var screen = ResourcesManager.Instance.Instantiate(new AssetInfo(bundle, $"{skin}.prefab"), canvas)!;
        _background ??= new(canvas);
        _background.Show(behind: screen.Transform);
        if (_open.Count == 0)
        {
            _background.FadeIn();
        }
        _open.Add(screen);
        UIAnimationPlayer.GetInstance().Play(screen, openAnimation);
        return screen.AddComponent<T>();
    }

    public void Hide(VantorScreen screen)
    {
        const int closeAnimation = 203;
        if (!_open.Remove(screen.Owner))
        {
            return; // the screen is already closing
        }
        var owner = screen.Owner;
        var duration = UIAnimationPlayer.GetInstance().Play(owner, closeAnimation)?.Duraton ?? 0;
        owner.GetOrAddComponent<CanvasGroup>().TakesTouches = false;
        if (_open.Count > 0)
        {
            _background!.Show(behind: _open[^1].Transform);
        }
        else
        {
            duration = Math.Max(duration, _background!.FadeOut());
        }
        Remove().Forget();

        async Task Remove()
        {
            await Tasks.Delay(duration);
            ResourcesManager.Instance.Destroy(owner);
            if (_open.Count == 0)
            {
                _background!.Destroy(); // destroys its scene object; LayerBackground.Show creates a new one
                UIMgr.instance.VantorSDKCanvas.Owner.SetActive(false);
            }
        }
    }
}
