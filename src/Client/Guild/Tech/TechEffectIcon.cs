using GuildTechMsg;

namespace Vantor.UI.Guild.Tech;

/// <summary>A technology that helps the members now, on the main screen.</summary>
public sealed class TechEffectIcon : SkinPart, IPointerEnter, IPointerExit
{
    private Image? _fill;
    private TimeTextCtrl _time = null!;

    private SKILL_EFFECT _EffectData = new();

    /// <summary>Seconds that were left when the effect was shown.</summary>
    private float effectTime;

    public event Action? EffectIconEnterEvent;

    public event Action? EffectIconExitEvent;

    /// <summary>Told the effect's number: its time is over.</summary>
    public event Action<long>? EffectFinishEvent;

    /// <summary>Also for a living icon, when there is something newer to say.</summary>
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

    /// <summary>The icon may still be hidden, and not created yet.</summary>
    private void Bind()
    {
        _fill = Controls.Get<Image>("Image_IconFill");
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += () => EffectFinishEvent?.Invoke(_EffectData.Id);
        GetComponent<Button>()!.Clicked.Add(() => MessagePanelMgr.GetInstance().ShowTip($"{TechTexts.NameOf((int)_EffectData.Id)}\n{TechTexts.Describe(_EffectData)}\nEffectId:{_EffectData.Id}", Owner));
    }
}
