using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A class of the arena: how far the player is in it, its steps, and the heroes whom it brings.</summary>
public sealed class GloryViewPanel_Item : Component
{
    private ControlIndex _controls = null!;

    public void InitItem(int index)
    {
        const int tier = 116;
        var info = ArenaClasses.Get(index);
        var season = PlunderArenaSys.GetInstance();
        _controls.Get<Image>("Image_Duan").Sprite = ArenaClasses.GetBadge(index);
        _controls.Get<Label>("Text_Index").Text = ArenaClasses.GetName(index);
        _controls.Get<Label>("Text_Name").Text = GameStringMgr.GetInstance().GetGameString(tier, (index + 1).ToString());
        _controls.Get<Image>("Image_ProMax").FillAmount = ArenaClasses.GetProgress(index, season.MaxSeasonPoint);
        _controls.Get<Image>("Image_ProCur").FillAmount = ArenaClasses.GetProgress(index, season.SeasonPoint);
        _controls.Get("GO_CurPoint").SetActive(index == season.GetClassInfo().ClassId);
        _controls.Get<Label>("Text_CurPoint").Text = season.SeasonPoint.ToString();
        _controls.Get("GO_UnLockView").SetActive(info.KardsId.Count > 0);
        RewardCells.Show(_controls.Get("GO_CardItem"), info.KardsId.Select(static card => new QuestReward { ItemId = card }));
        ShowSteps(info);
    }

    protected override void Created() => _controls = GetComponent<ControlIndex>()!;

    private void ShowSteps(PlunderArenaClassInfo info)
    {
        var place = _controls.Get("GO_ProParent").Transform;
        var template = AssetBundleLoader.GetInstance().SyncLoadAsset<SceneObject>(ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.GloryViewPanel_ProPointItem_prefab)!;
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
