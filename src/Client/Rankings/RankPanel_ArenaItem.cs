using ArenaMsg;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Rank;

/// <summary>A player's place in an arena.</summary>
public sealed class RankPanel_ArenaItem : RankRow
{
    public static RankPodium.Place Describe(EM_ARENA_TYPE arena, RANK_BEAN player) =>
        new(player.Name, LevelOf((int)player.Level), player.Point.ToString(), player.UserId, FigureOf(player.FigureID), BadgeOf(arena, player));

    public void InitItem(EM_ARENA_TYPE arena, RANK_BEAN player)
    {
        var isShowdown = arena == EM_ARENA_TYPE.EArenaShowdown;
        Show(player.UserId, player.Ranking.ToString(), player.Name);
        Controls.Get<Label>("Text_Lv").Text = LevelOf((int)player.Level);
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.FigureID);
        Controls.Get("GO_Point").SetActive(isShowdown);
        Controls.Get<Label>("Text_Point").Text = player.Point.ToString();
        Controls.Get("Text_PArenaPoint").SetActive(!isShowdown);
        Controls.Get<Label>("Text_PArenaPoint").Text = $"{Text(SharedTexts.Points)}{Colon}{player.Point}";
        Controls.Get("Image_Duan").SetActive(!isShowdown);
        Controls.Get<Image>("Image_Duan").Sprite = BadgeOf(arena, player);
    }

    private static Sprite? BadgeOf(EM_ARENA_TYPE arena, RANK_BEAN player) =>
        arena == EM_ARENA_TYPE.EArenaShowdown ? null : ArenaClasses.GetBadge(ArenaClasses.Find(arena, (int)player.Point));
}
