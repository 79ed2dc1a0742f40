using Vantor.Game.WorldMap;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.WorldMap;

/// <summary>A button in the menu around a unit on the map.</summary>
public sealed class WorldFunctionBtn : SkinPart
{
    /// <summary>Seconds from the appearance of one button to that of the next.</summary>
    private const float _animationDelay = 0.05f;

    private FunctionBtnStyle? _btnStyle;

    /// <summary>Begins with each click, because the same button can then cancel what the click has started.</summary>
    private ClickPause _clickPause;

    public void Init(FunctionBtnStyle style)
    {
        _btnStyle = style;
        Owner.Name = $"FuncBtn_{style.btnType}";
        Controls.Get("SpecialBg").SetActive(style.btnType == WorldBtnType.Attack);
        Controls.Get<Label>("BtnName").Text = style.name;
        Controls.Get<Image>("Icon").Sprite = UIResourcesMgr.GetInstance().GetWorldMapFuncIcon((int)style.btnType);
        var isGray = style.isGray?.Invoke() == true;
        foreach (var picture in (ReadOnlySpan<string>)["Content", "SpecialBg", "Icon"])
        {
            Controls.Get<Image>(picture).SetGrey(isGray);
        }
    }

    /// <summary>Plays the animation with which the button appears.</summary>
    /// <param name="index">Position of the button in the menu. The buttons appear one after another.</param>
    public void PlayAnim(int index)
    {
        WorldHUD_Creator.singleton.AddInterfaceText(Controls.Get("BtnName")); // hides names of units that lie behind the caption
        Controls.Get<UIAnimationCtrl>("Content").Play(index * _animationDelay, begun: null, IndexId: 1); // the first animation that the skin defines for the button
    }

    /// <summary>Returns the area that the button and its caption have after the opening animation, in the coordinates of another element.</summary>
    public Rect FindArea(RectTransform space)
    {
        const float captionHeight = 24;
        const float margin = 6;
        var rect = ((RectTransform)Transform).Rect;
        var width = MathF.Max(rect.Width + (2 * margin), Controls.Get<Label>("BtnName").PreferredSize.X);
        var middle = space.FromScreen(((RectTransform)Transform).ToScreen(rect.Center));
        return new Rect(middle.X - (width / 2), middle.Y - (rect.Height / 2) - captionHeight, width, rect.Height + captionHeight + margin);
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(OnBtnClick);

    private void OnBtnClick()
    {
        if (_clickPause.TakeClick())
        {
            _btnStyle?.clickAction();
        }
    }
}
