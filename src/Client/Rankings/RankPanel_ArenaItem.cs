using ArenaMsg;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Rank;

/// <summary>A row with a player's rank in an arena.</summary>
public sealed class RankPanel_ArenaItem : RankRow
{
    /// <summary>Returns what the podium shows for a player.</summary>
    public static RankPodium.Place Describe(EM_ARENA_TYPE arena, RANK_BEAN player) =>
        new(NameOf(player), FormatLevel((int)player.Level), PointsOf(arena, player), player.UserId, GetPortraitHeroId(player.FigureID), BadgeOf(arena, player));

    public void InitItem(EM_ARENA_TYPE arena, RANK_BEAN player)
    {
        var isShowdown = arena == EM_ARENA_TYPE.EArenaShowdown;
        Show(player.UserId, player.Ranking.ToString(), NameOf(player));
        Controls.Get<Label>("Text_Lv").Text = FormatLevel((int)player.Level);
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.FigureID);
        Controls.Get("GO_Point").SetActive(isShowdown);
        Controls.Get<Label>("Text_Point").Text = player.Point.ToString();
        Controls.Get("Text_PArenaPoint").SetActive(!isShowdown);
        Controls.Get<Label>("Text_PArenaPoint").Text = PointsOf(arena, player);
        Controls.Get("Image_Duan").SetActive(!isShowdown);
        Controls.Get<Image>("Image_Duan").Sprite = BadgeOf(arena, player);
    }

    /// <summary>Returns a player's name. The server sends no names for opponents from the design tables.</summary>
    private static string NameOf(RANK_BEAN player) =>
        player.Name == "" && SchemeMgr.singleton.GetArenaInfoMgr().GetArenaRobInfo((int)player.UserId) is { } robot ? Text(robot.NameId) : player.Name;

    /// <summary>Returns a player's points as text. In the showdown, they stand beside an icon and so need no word.</summary>
    private static string PointsOf(EM_ARENA_TYPE arena, RANK_BEAN player) =>
        arena == EM_ARENA_TYPE.EArenaShowdown ? player.Point.ToString() : $"{Text(SharedTexts.Points)}{Colon}{player.Point}";

    private static Sprite? BadgeOf(EM_ARENA_TYPE arena, RANK_BEAN player) =>
        arena == EM_ARENA_TYPE.EArenaShowdown ? null : ArenaTiers.GetBadge(ArenaTiers.Find(arena, (int)player.Point));
}
