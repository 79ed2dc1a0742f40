using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.Treasure;

/// <summary>The reminder of a treasure that the player hasn't opened yet.</summary>
public sealed class TreasureMapPanel : UIBase_Tips
{
    private TreasureNpcData _data = null!;

    public override bool StaysOpen => true; // when the player clicks beside the panel

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.TreasureMap.Prefab.TreasureMapPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        CloseWith("Button_Later");
        Controls.OnClick("Button_GoTo", () =>
        {
            var map = WorldMapSystem.Instance.currentMap;
            if (map != null && WorldMapSystem.CanGoToMainMap() && WorldMapSystem.Instance.RequestMoveToTargetPos(
                map.GetServerWorldPosByClientWorldPos(_data.worldPos), new PathData.ArrivedAttachment(EPathSource.ToTarget, value: 0).Pack())) // 0: no target unit
            {
                UIMgr.instance.CloseAll();
            }
        });
    }

    public void InitTreasureMapInfo(TreasureNpcData treasure)
    {
        _data = treasure;
        var time = Controls.Get("Text_Time").GetOrAddComponent<TimeTextCtrl>();
        time.ShowTime(treasure.disableLeftTime, aType: TimeTextType.DayAndHourType);
        time.TimeOverEvent += () => Close();
    }
}
