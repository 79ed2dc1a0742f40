using RankMsg;

namespace Vantor.UI.Rank;

/// <summary>A row with a player's rank by power.</summary>
public sealed class RankPanel_RankItem : RankRow
{
    /// <summary>Returns what the podium shows for a player.</summary>
    public static RankPodium.Place Describe(RANK_ROLE_INFO role) =>
        new(role.Name, FormatLevel(role.Level), Shorten(role.FightingPower), role.UserId, Hero: GetPortraitHeroId(role.Face));

    public void InitItem(RANK_ROLE_INFO role, bool showLanguage)
    {
        Show(role.UserId, (role.Rank + 1).ToString(), role.Name, showLanguage ? role.LanguageType : null, role.ChangedRank);
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(role.Face);
        Controls.Get<Label>("Text_Lv").Text = FormatLevel(role.Level);
        Controls.Get<Label>("Text_Combat").Text = Shorten(role.FightingPower);
    }
}
