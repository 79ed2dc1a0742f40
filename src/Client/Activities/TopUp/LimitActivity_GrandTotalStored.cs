using ActivityMsg;
using Vantor.UI.Skin;

namespace Vantor.UI.Activity;

/// <summary>The page of an event with gifts for the total amount that the player tops up while the event runs.</summary>
public sealed class LimitActivity_GrandTotalStored : StoredActivityPage
{
    /// <summary>Id of the island's look "First snow", the gift for the highest amount.</summary>
    private const int _firstSnowLook = 4;

    protected override int Rules => 405375; // text id

    protected override void Init()
    {
        base.Init();
        Controls.OnClick("Button_Search", static () =>
        {
            if (PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.IslandLooks))
            {
                UIMgr.instance.OpenPanel<SkinPanel>().SelectSkin(_firstSnowLook);
            }
        });
    }

    protected override void ShowRows(List<ST_ACTIVITY_CFG> rows)
    {
        var skin = ABResourcesFolder.GetInstance().UI.Activity.StoredActivity.GrandTotalStored.Prefab.LimitActivity_GrandTotalStoredItem_prefab;
        CellRow.Show(Controls.Get("GO_ItemView"), skin, rows, (LimitActivity_GrandTotalStoredItem item, ST_ACTIVITY_CFG row) =>
        {
            item.GoToMallEvent = GoToMall;
            item.Show(Data, row, Progress, GoalOf(row));
        }, name: "Row");
    }
}
