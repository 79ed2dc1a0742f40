using GuildTechMsg;

namespace Vantor.UI.Guild.Tech;

/// <summary>A technology that helps the members now, in the list that opens over the main screen.</summary>
public sealed class TechEffectItem : Component
{
    public void InitItem(SKILL_EFFECT effect)
    {
        var controls = GetComponent<ControlIndex>()!;
        controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildTechIcon((int)effect.Id);
        controls.Get<Label>("Text_Title").Text = TechTexts.Describe(effect);
        controls.Get("Text_Time").AddComponent<TimeTextCtrl>().ShowTime(TechEffectIcon.SecondsLeft(effect), aType: TimeTextType.FullTime_Days);
    }
}
