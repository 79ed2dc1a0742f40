using GuildTechMsg;

namespace Vantor.UI.Guild.Tech;

/// <summary>A technology that helps the members now, in the list that opens over the main screen.</summary>
public sealed class TechEffectItem : SkinPart
{
    public void InitItem(SKILL_EFFECT effect)
    {
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildTechIcon((int)effect.Id);
        Controls.Get<Label>("Text_Title").Text = TechTexts.Describe(effect);
        Controls.Get("Text_Time").GetOrAddComponent<TimeTextCtrl>().ShowTime(TechEffectIcon.SecondsLeft(effect), aType: TimeTextType.FullTime_Days);
    }
}
