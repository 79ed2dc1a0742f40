using GuildMsg;

namespace Vantor.UI.Guild;

/// <summary>A row with a guild that competes in the next hunt of the player's guild.</summary>
public sealed class GuildHuntGroupItem : SkinPart
{
    public void Init(ST_GUILD_HUNT_GUILD_INFO info)
    {
        Controls.Get<Image>("GuildIcon").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex(info.WarFlagIndex);
        Controls.Get<Label>("Text_Name").Text = HuntTexts.NameOf(info);
        Controls.Get<Label>("Text_Lv").Text = Text(SharedTexts.ShortLevel, $"{info.Level}");
        Controls.Get<Label>("Text_Num").Text = $"{info.MemberNum}/{GuildSettingMgr.GetMaxMembers(info.Level)}";
        Controls.Get<Label>("Text_Atk").Text = UITools.GetInstance().ShowNumber((ulong)info.Power);
    }
}
