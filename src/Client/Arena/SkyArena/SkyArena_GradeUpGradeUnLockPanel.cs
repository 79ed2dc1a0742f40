using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>The class that the player has just reached, and the heroes who can be in his boxes from now on.</summary>
public sealed class SkyArena_GradeUpGradeUnLockPanel : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.SkyArena_GradeUpGradeUnLockPanel_prefab;

    public override void OnCreate()
    {
        OpenAnimatonId = -1;
        CloseWith("Button_Bg");
    }

    public void ShowView(uint FstRwdGradeId)
    {
        var reached = ArenaClasses.Of(FstRwdGradeId);
        var points = PlunderArenaSys.GetInstance().MaxSeasonPoint;
        var cards = ArenaClasses.Get(reached).KardsId;
        Controls.Get<Image>("Image_Duan").Sprite = ArenaClasses.GetBadge(reached);
        Controls.Get<Label>("Text_Duan").Text = ArenaClasses.GetName(reached);
        Controls.Get<Label>("Text_Point").Text = points.ToString();
        Controls.Get<Image>("Image_Pro").FillAmount = ArenaClasses.GetProgress(reached, points);
        Controls.Get("GO_Right").SetActive(cards.Count > 0);
        RewardCells.Show(Controls.Get("Content"), cards.Select(static card => new QuestReward { ItemId = card }));
    }
}
