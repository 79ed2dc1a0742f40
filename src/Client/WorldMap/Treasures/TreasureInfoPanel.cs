using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.Treasure;

/// <summary>The panel for a treasure that has just been found. The player can sail there, or call for a team first.</summary>
public sealed class TreasureInfoPanel : UIBase_Info
{
    private TreasureNpcData _data = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.TreasureMap.Prefab.TreasureInfoPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        Controls.OnClick("Btn_Go", () =>
        {
            var map = WorldMapSystem.Instance.currentMap;
            if (map != null && WorldMapSystem.CanGoToMainMap()
                && WorldMapSystem.Instance.RequestApproachNpc(_data.npcId, map.GetCellPosByClientWorldPos(_data.worldPos), EPathSource.ToTarget))
            {
                UIMgr.instance.CloseAll();
            }
        });
        Controls.OnClick("Btn_Team", static () =>
        {
            Log.Info("弹出组队UI"); // "Opens the team screen."
            UIMgr.instance.OpenPanel<TreasureTeamPanel>().InitUIInfo();
        });
    }

    public void InitUIInfo(TreasureNpcData treasure)
    {
        _data = treasure;
        Controls.Get<Label>("Text_Panel_Title").Text = Text(SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(treasure.item_id)?.NameId ?? 0);
        Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(index: 0, treasure.item_id, Num: 0);
        Controls.Get("Text_Time").GetOrAddComponent<TimeTextCtrl>().ShowTime(treasure.disableLeftTime, aType: TimeTextType.DayAndHourType);
    }
}
