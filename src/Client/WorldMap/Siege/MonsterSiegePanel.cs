namespace Vantor.UI.MonsterSiege;

/// <summary>The panel with the state of the siege, which opens from the menus of besieged NPCs and from quests.</summary>
public sealed class MonsterSiegePanel : UIBase_Panel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.MonsterSiege.Prefab.MonsterSiegePanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        SkinObject.AddComponent<MonsterSiegeBoard>().Refresh();
    }
}
