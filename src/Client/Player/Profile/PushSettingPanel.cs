namespace Vantor.UI.Account;

/// <summary>The panel for choosing which push notifications the player receives. The choice is stored on the server.</summary>
public sealed class PushSettingPanel : UIBase_Input
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.PushSettingPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        var skin = ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.PushSettingPanel_Item_prefab;
        foreach (var kind in SchemeMgr.singleton.GetPushInfoMgr().GetPushInfoList()._List)
        {
            // A set bit means that the notification is switched off.
            var isOn = (PlayerSys.GetInstance().GetPlayerData().PushMark & (1 << (kind.Id - 1))) == 0;
            var row = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_List").Transform)!.AddComponent<PushSettingPanel_Item>();
            row.OnPushItemClick += PlayerSys.GetInstance().SetPushMark;
            row.Show(kind.Id, kind.TextId, isOn);
        }
    }
}
