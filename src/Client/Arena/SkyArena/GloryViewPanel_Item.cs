using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A class of the arena: how far the player is in it, its steps, and the heroes whom it brings.</summary>
public sealed class GloryViewPanel_Item : SkinPart
{
    public void InitItem(int index)
    {
        const int tier = 116;
        var info = ArenaClasses.Get(index);
        var season = PlunderArenaSys.GetInstance();
        Controls.Get<Image>("Image_Duan").Sprite = ArenaClasses.GetBadge(index);
        Controls.Get<Label>("Text_Index").Text = ArenaClasses.GetName(index);
        Controls.Get<Label>("Text_Name").Text = Text(tier, (index + 1).ToString());
        Controls.Get<Image>("Image_ProMax").FillAmount = ArenaClasses.GetProgress(index, season.MaxSeasonPoint);
        Controls.Get<Image>("Image_ProCur").FillAmount = ArenaClasses.GetProgress(index, season.SeasonPoint);
        Controls.Get("GO_CurPoint").SetActive(index == season.GetClassInfo().ClassId);
        Controls.Get<Label>("Text_CurPoint").Text = season.SeasonPoint.ToString();
        Controls.Get("GO_UnLockView").SetActive(info.KardsId.Count > 0);
        RewardCells.Show(Controls.Get("GO_CardItem"), info.KardsId.Select(static card => new QuestReward { ItemId = card }));
        ShowSteps(info);
    }

    private void ShowSteps(PlunderArenaClassInfo info)
    {
        var place = Controls.Get("GO_ProParent").Transform;
        var template = ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.GloryViewPanel_ProPointItem_prefab.LoadTemplate();
        foreach (var (index, step) in info.AreaRewardInfoList.Index())
        {
            var row = index < place.ChildCount ? place.Child(index).Owner : SceneObject.Instantiate(template, place);
            row.SetActive(true);
            row.GetOrAddComponent<GloryViewPanel_ProPointItem>().InitItem(info.Id, step);
        }
        for (var index = info.AreaRewardInfoList.Count; index < place.ChildCount; index++)
        {
            place.Child(index).Owner.SetActive(false);
        }
    }
}
