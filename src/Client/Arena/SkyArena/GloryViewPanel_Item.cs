using ArenaMsg;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A class of the sky arena: how far the player is in it, its steps, and what else it brings: heroes, or a reward for the season.</summary>
public sealed class GloryViewPanel_Item : SkinPart
{
    public void InitItem(int index)
    {
        const int tier = 116;
        var info = ArenaClasses.Get(index);
        var isPeak = info.Arena == EM_ARENA_TYPE.EArenaPeak;
        var points = ArenaSys.GetInstance().GetPoint(info.Arena);
        Controls.Get<Image>("Image_Duan").Sprite = info.Badge;
        Controls.Get<Label>("Text_Index").Text = info.Name;
        Controls.Get<Label>("Text_Name").Text = Text(tier, (index + 1).ToString());
        Controls.Get<Image>("Image_ProMax").FillAmount = info.GetProgress(ArenaSys.BestOf(info.Arena));
        Controls.Get<Image>("Image_ProCur").FillAmount = info.GetProgress(points);
        Controls.Get("GO_CurPoint").SetActive(index == ArenaClasses.CurrentIndex);
        Controls.Get<Label>("Text_CurPoint").Text = points.ToString();
        Controls.Get("GO_UnLockView").SetActive(info.Cards.Count + info.Gains.Count > 0);
        RewardCells.Show(Controls.Get("GO_CardItem"), info.Cards.Select(static card => new QuestReward { ItemId = card }));
        GloryView_UnLockCardItem.Show(Controls.Get("GO_FuncItem"), info.Gains);
        Controls.Get("GO_SeasonView").SetActive(isPeak);
        RewardCells.Show(Controls.Get("GO_SeasonReward"), info.SeasonRewards);
        ShowSteps(info);
    }

    private void ShowSteps(ArenaClass info)
    {
        var place = Controls.Get("GO_ProParent").Transform;
        var template = ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.GloryViewPanel_ProPointItem_prefab.LoadTemplate();
        foreach (var (index, step) in info.Steps.Index())
        {
            var row = index < place.ChildCount ? place.Child(index).Owner : SceneObject.Instantiate(template, place);
            row.SetActive(true);
            row.GetOrAddComponent<GloryViewPanel_ProPointItem>().InitItem(info.Arena, step);
        }
        for (var index = info.Steps.Count; index < place.ChildCount; index++)
        {
            place.Child(index).Owner.SetActive(false);
        }
    }
}
