using Assets.Scripts.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <content>The part with the boxes won in raids and in the Peak Arena.</content>
public sealed partial class SkyArenaViewPanel
{
    private static RewardBarSys Boxes => RewardBarSys.GetInstance();

    private void InitBoxes()
    {
        this.Hear(SysMessageTypes.SMT_RewardBar_Load, ShowRewardBoxItem);
        this.Hear(SysMessageTypes.SMT_RewardBar_Refresh, ShowRewardBoxItem);
        this.Hear(SysMessageTypes.SMT_RewardBar_Opened, ShowRewardBoxItem);
        this.HearResult(SysMessageTypes.SMT_CrossDay, result =>
        {
            if (result == SysMgr.NewDayBegins) // the message comes twice a day: first to request new data, then to show the data
            {
                Boxes.LoadRewardBar();
            }
        });
        ShowRewardBoxItem();
    }

    /// <summary>Shows a cell for each slot, even for empty ones.</summary>
    private void ShowRewardBoxItem()
    {
        var row = Controls.Get("GO_RewardBox").Transform;
        var template = ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.SkyArena_RewardBoxItem_prefab.LoadTemplate();
        for (var slot = 0; slot < Boxes.slotNum; slot++)
        {
            var cell = slot < row.ChildCount ? row.Child(slot).Owner : SceneObject.Instantiate(template, row);
            cell.Name = $"Box{slot}";
            cell.GetOrAddComponent<SkyArena_RewardBoxItem>().InitItem(Boxes.GetRewardBarInfoBySlotId((uint)slot));
        }
        CheckRewardBoxIsFull();
    }

    private void CheckRewardBoxIsFull()
    {
        var isFull = Boxes.slotNum > 0 && Boxes.GetRewardBarInfoList().Count == Boxes.slotNum;
        Controls.Get("GO_FullTip").SetActive(isFull);
        Controls.Get("Text_BoxTip").SetActive(!isFull && !IsTraining); // training battles bring no box
    }
}
