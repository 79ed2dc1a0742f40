using ArenaMsg;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Rank;

/// <summary>A row with a player's rank in an arena.</summary>
public sealed class RankPanel_ArenaItem : RankRow
{
    /// <summary>Returns what the podium shows for a player.</summary>
    public static RankPodium.Place Describe(EM_ARENA_TYPE arena, RANK_BEAN player)
    {
        var (id, name) = GetIdAndName(player);
        return new(name, FormatLevel((int)player.Level), player.Point.ToString(), id, GetPortraitHeroId(player.FigureID), BadgeOf(arena, player));
    }

    public void InitItem(EM_ARENA_TYPE arena, RANK_BEAN player)
    {
        var isShowdown = arena == EM_ARENA_TYPE.EArenaShowdown;
        var (id, name) = GetIdAndName(player);
        Show(id, player.Ranking.ToString(), name);
        Controls.Get<Label>("Text_Lv").Text = FormatLevel((int)player.Level);
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.FigureID);
        Controls.Get("GO_Point").SetActive(isShowdown);
        Controls.Get<Label>("Text_Point").Text = player.Point.ToString();
        Controls.Get("Text_PArenaPoint").SetActive(!isShowdown);
        Controls.Get<Label>("Text_PArenaPoint").Text = $"{Text(SharedTexts.Points)}{Colon}{player.Point}";
        Controls.Get("Image_Duan").SetActive(!isShowdown);
        Controls.Get<Image>("Image_Duan").Sprite = BadgeOf(arena, player);
    }

    /// <summary>Returns a player's id and name. Opponents from the design tables have the id 0, so that a click opens no player card.</summary>
    private static (ulong Id, string Name) GetIdAndName(RANK_BEAN player) =>
        player.Name == "" && SchemeMgr.singleton.GetArenaInfoMgr().GetArenaRobInfo((int)player.UserId) is { } robot ? (0, Text(robot.NameId)) : (player.UserId, player.Name);

    private static Sprite? BadgeOf(EM_ARENA_TYPE arena, RANK_BEAN player) =>
        arena == EM_ARENA_TYPE.EArenaShowdown ? null : ArenaTiers.GetBadge(ArenaTiers.Find(arena, (int)player.Point));
}
