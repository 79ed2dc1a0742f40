using GuildTechMsg;
using Vantor.UI.Compents;
using Vantor.UI.UIResources;

namespace Vantor.UI.Guild.Tech;

/// <summary>A technology that helps the members now, in the list that opens over the main screen.</summary>
public sealed class TechEffectItem : Component
{
    private Image _bar = null!;
    private TimeTextCtrl _time = null!;
    private float effectTime;

    /// <summary>To be called once. The list may still be hidden.</summary>
    public void InitItem(SKILL_EFFECT effect)
    {
        var controls = GetComponent<ControlIndex>()!;
        controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildTechIcon((int)effect.Id);
        controls.Get<Label>("Text_Title").Text = TechTexts.Describe(effect);
        _bar = controls.Get<Image>("Image_Bar");
        _time = controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        effectTime = TechEffectIcon.SecondsLeft(effect);
        _time.ShowTime(effectTime, aType: TimeTextType.FullTime_Days);
    }

    protected override void Frame() => _bar.FillAmount = (effectTime - (float)_time._Time) / effectTime;
}
