using GuildTechMsg;

namespace Vantor.UI.Guild.Tech;

/// <summary>A technology that helps the members now, on the main screen.</summary>
public sealed class TechEffectIcon : SkinPart, IPointerEnter, IPointerExit
{
    private Image _fill = null!;
    private TimeTextCtrl _time = null!;

    /// <summary>Seconds that were left when the icon was made.</summary>
    private float effectTime;

    public event Action? EffectIconEnterEvent;

    public event Action? EffectIconExitEvent;

    public event Action? EffectFinishEvent;

    /// <summary>To be called once. The icon may still be hidden.</summary>
    public void InitTechIcon(SKILL_EFFECT effect)
    {
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildTechIcon((int)effect.Id);
        _fill = Controls.Get<Image>("Image_IconFill");
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += () => EffectFinishEvent?.Invoke();
        effectTime = SecondsLeft(effect);
        _time.ShowTime(effectTime, aType: TimeTextType.FullTime_Days);
        GetComponent<Button>()!.Clicked.Add(() => MessagePanelMgr.GetInstance().ShowTip($"{TechTexts.NameOf((int)effect.Id)}\n{TechTexts.Describe(effect)}", Owner));
    }

    public void OnPointerEnter(PointerEvent pointer) => EffectIconEnterEvent?.Invoke();

    public void OnPointerExit(PointerEvent pointer) => EffectIconExitEvent?.Invoke();

    internal static float SecondsLeft(SKILL_EFFECT effect) => SysMgr.GetInstance().SecondsUntil(effect.ExpireAt);

    protected override void Frame() => _fill.FillAmount = (effectTime - (float)_time._Time) / effectTime;
}
