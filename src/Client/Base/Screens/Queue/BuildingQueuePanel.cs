using Vantor.Sys.Building;
using Vantor.Sys.KingExpedition;
using Vantor.UI.Mall;

namespace Vantor.UI.Build;

/// <summary>The panel with the builders: what they are working on, and how to get more of them.</summary>
public sealed class BuildingQueuePanel : UIBase_Panel
{
    /// <summary>The value of <see cref="BuildingQueueData.OpenLv"/> for a builder that no stage of the expedition unlocks.</summary>
    private const int _noStage = -1;

    /// <summary>Page of <see cref="MallPanel.Gifts"/> on which the builder is sold. Has no effect while there is only one page.</summary>
    private const int _giftPage = 1;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingQueuePanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        this.Hear(SysMessageTypes.SMT_Building_RefreshBuildingInfo, ClosePanels);
    }

    /// <summary>Fills the list of builders.</summary>
    public void ShowQueuePanelInfo()
    {
        var rows = Controls.Get("GO_ItemParent").DestroyAllChildNow();
        foreach (var builder in GetBuilders())
        {
            var row = Cells.Add(rows, ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingQueuePanel_QueueItem_prefab).Owner.AddComponent<BuildingQueuePanel_QueueItem>();
            row.CloseQueuePanelEvent += () => Close();
            row.GoToDungeonEvent += () =>
            {
                Close();
                KingExpeditionSys.Enter();
            };
            row.GoToMallEvent += () =>
            {
                Close();
                MallPanel.Open(MallPanel.Gifts, _giftPage);
            };
            row.InitItem(builder);
        }
    }

    /// <summary>Returns the builders: those at work, then the idle ones, then those that the player can still get.</summary>
    private static List<BuildingQueueData> GetBuilders()
    {
        var hasSecondBuilder = PlayerSys.GetInstance().CheckFunctionOpened(Feature.SecondBuilder, out var stage, out _, ShowTip: false, TextId: 0);
        var hasMallBuilder = BuildingSys.GetInstance().GetBuildQueueExperTime() > 0;
        // The builders that the player has.
        var kinds = new List<EQueueType> { EQueueType.Free };
        if (hasSecondBuilder)
        {
            kinds.Add(EQueueType.PassDungeon);
        }
        if (hasMallBuilder)
        {
            kinds.Add(EQueueType.Prop);
        }
        var builders = BuildingSys.GetInstance().GetQueueBuildingDataList()
            .Select((building, index) => new BuildingQueueData(kinds.ElementAtOrDefault(index), building, OpenLv: 0)).ToList();
        builders.AddRange(kinds.Skip(builders.Count).Select(static kind => new BuildingQueueData(kind, BuildingData: null, OpenLv: 0)));
        if (!hasSecondBuilder && stage >= 0) // below 0, no player can get this builder
        {
            // With stage 0, the player gets the builder by reaching a level.
            builders.Add(new(EQueueType.PassDungeon, BuildingData: null, OpenLv: stage > 0 ? stage : _noStage));
        }
        if (!hasMallBuilder)
        {
            builders.Add(new(EQueueType.Prop, BuildingData: null, OpenLv: _noStage));
        }
        return builders;
    }

    /// <summary>Closes this panel and the one for speeding up whenever work on a building begins, is shortened or ends.</summary>
    private void ClosePanels()
    {
        UIMgr.instance.ClosePanel<BuildingSpeedUpPanle>();
        Close();
    }
}
