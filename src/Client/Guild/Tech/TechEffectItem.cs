using GuildTechMsg;

namespace Vantor.UI.Guild.Tech;

/// <summary>A technology that currently helps the members, in the list over the main screen.</summary>
public sealed class TechEffectItem : SkinPart
{
    /// <summary>Remaining seconds at which the row disappears.</summary>
    private const float _endSeconds = 0.1f;

    private TimeTextCtrl _time = null!;

    /// <summary>Seconds that were left when the effect was shown.</summary>
    private float effectTime;

    public void InitItem(SKILL_EFFECT effect)
    {
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildTechIcon((int)effect.Id);
        Controls.Get<Label>("Text_Title").Text = TechTexts.Describe(effect);
        _time = Controls.Get("Text_Time").GetOrAddComponent<TimeTextCtrl>();
        effectTime = TechEffectIcon.SecondsLeft(effect);
        _time.ShowTime(effectTime);
    }

    protected override void Frame()
    {
        if (_time._Time > _endSeconds)
        {
            Controls.Get<Image>("Image_Bar").FillAmount = (effectTime - (float)_time._Time) / effectTime;
            return;
        }
        Destroy(Owner);
    }
}
