using GuildTechMsg;

namespace Vantor.UI.Guild.Tech;

/// <summary>An icon on the main screen for a technology that currently helps the members.</summary>
public sealed class TechEffectIcon : SkinPart, IPointerEnter, IPointerExit
{
    private Image? _fill;
    private TimeTextCtrl _time = null!;

    private SKILL_EFFECT _EffectData = new();

    /// <summary>Seconds that were left when the effect was shown.</summary>
    private float effectTime;

    public event Action? EffectIconEnterEvent;

    public event Action? EffectIconExitEvent;

    /// <summary>Raised when the effect is over; the argument is its id.</summary>
    public event Action<long>? EffectFinishEvent;

    /// <summary>Shows an effect. Can be called again to update the icon.</summary>
    public void InitTechIcon(SKILL_EFFECT effect)
    {
        _EffectData = effect;
        if (_fill == null)
        {
            Bind();
        }
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildTechIcon((int)effect.Id);
        effectTime = SecondsLeft(effect);
        _time.ShowTime(effectTime);
    }

    public void OnPointerEnter(PointerEvent pointer) => EffectIconEnterEvent?.Invoke();

    public void OnPointerExit(PointerEvent pointer) => EffectIconExitEvent?.Invoke();

    internal static float SecondsLeft(SKILL_EFFECT effect) => SysMgr.GetInstance().SecondsUntil(effect.ExpireAt);

    protected override void Frame() => _fill!.FillAmount = (effectTime - (float)_time._Time) / effectTime;

    /// <summary>Sets up the controls on the first use, because Created may not have run while the icon is hidden.</summary>
    private void Bind()
    {
        _fill = Controls.Get<Image>("Image_IconFill");
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += () => EffectFinishEvent?.Invoke(_EffectData.Id);
        // The tip ends with the effect's id. This is intended, not left over from debugging.
        GetComponent<Button>()!.Clicked.Add(() =>
            MessagePanelMgr.GetInstance().ShowTip($"{TechTexts.NameOf((int)_EffectData.Id)}\n{TechTexts.Describe(_EffectData)}\nEffectId:{_EffectData.Id}", Owner));
    }
}
