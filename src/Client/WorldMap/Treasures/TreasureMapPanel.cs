using Vantor.Game.WorldMap;

namespace Vantor.UI.Treasure;

/// <summary>A treasure still waits for the player.</summary>
public sealed class TreasureMapPanel : UIBase_Tips
{
    private TreasureNpcData _data = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.TreasureMap.Prefab.TreasureMapPanel_prefab;

    public override bool WantsAnswer => true;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        CloseWith("Button_Later");
        Controls.OnClick("Button_GoTo", () =>
        {
            if (TreasureInfoPanel.SailTo(_data))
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
