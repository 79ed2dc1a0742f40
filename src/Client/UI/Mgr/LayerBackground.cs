using Vantor.UI.UIAnimation;

namespace Vantor.UI.Mgr;

/// <summary>The background behind a layer's panels. It catches the clicks beside them, and can dim everything behind it.</summary>
/// <param name="onClick">Called when the background is clicked; null if clicks have no effect.</param>
internal sealed class LayerBackground(Transform canvas, Action? onClick = null)
{
    // Ids in the table of interface animations.
    private const int _fadeInAnimation = 2;
    private const int _fadeOutAnimation = 133;

    private SceneObject? _background;
    private CanvasGroup _CanvasGroup = null!;
    private Image _image = null!;

    /// <summary>Colour of the background when it dims what is behind it.</summary>
    private Color _RawColor;

    /// <summary>Id by which the background's last animation can be stopped; -1 for none.</summary>
    private int _CurAnimationId = -1;

    private ClickPause _clickPause;

    public bool IsShown => _background != null && _background.ActiveSelf;

    /// <param name="isSeen">Whether the background can be seen. Otherwise it only catches clicks.</param>
    /// <param name="behind">The panel behind which the background is shown; null to show it behind all panels.</param>
    public void Show(bool isSeen = true, Transform? behind = null)
    {
        if (_background == null)
        {
            CreateBackground();
        }
        _background!.Transform.SetAsFirstSibling();
        if (behind != null)
        {
            _background.Transform.SiblingIndex = behind.SiblingIndex - 1; // - 1, because the index still counts the background as the first child
        }
        _background.SetActive(true);
        _image.Color = isSeen ? _RawColor : Color.Clear;
        _CanvasGroup.Alpha = 1;
        _CanvasGroup.TakesTouches = true;
    }

    public void Hide()
    {
        if (_background != null)
        {
            _background.SetActive(false);
        }
    }

    /// <summary>Destroys the scene object of the background. <see cref="Show"/> creates a new one.</summary>
    public void Destroy()
    {
        EngineObject.Destroy(_background);
        _background = null;
    }

    /// <summary>
    /// Ignores clicks for a moment. Call it when a panel opens, so that a double click doesn't close what it has opened.
    /// </summary>
    public void IgnoreClicksBriefly() => _clickPause = ClickPause.Begin();

    /// <summary>Fades the background in. Returns the duration in seconds.</summary>
    public float FadeIn() => Play(_fadeInAnimation);

    /// <summary>Fades the background out. Returns the duration in seconds.</summary>
    public float FadeOut() => Play(_fadeOutAnimation);

    private void CreateBackground()
    {
        var background = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Share.Prefab.panel.TipsPaneBase_prefab, canvas)!;
        _background = background;
        _image = background.GetComponent<Image>()!;
        _RawColor = _image.Color;
        _CanvasGroup = background.GetOrAddComponent<CanvasGroup>();
        if (onClick != null)
        {
            background.GetComponent<Button>()!.Clicked.Add(() =>
            {
                if (_clickPause.IsOver && !HasTypedText())
                {
                    onClick();
                }
            });
        }
    }

    /// <summary>Whether a click beside the panels would discard a text that the player has typed. Numbers don't count, because they are quickly typed again.</summary>
    private bool HasTypedText()
    {
        for (var i = _background!.Transform.SiblingIndex + 1; i < canvas.ChildCount; i++)
        {
            if (canvas.Child(i).Owner.GetComponentsInChildren<InputField>().Exists(static field => field.IsTyped && field.Kind != InputKind.WholeNumber))
            {
                return true;
            }
        }
        return false;
    }

    private float Play(int animation)
    {
        if (!IsShown)
        {
            return 0;
        }
        var player = UIAnimationPlayer.GetInstance();
        player.Stop(_CurAnimationId);
        var played = player.Play(_background!, animation);
        _CurAnimationId = played?.RunningId ?? -1;
        return played?.Duraton ?? 0;
    }
}
