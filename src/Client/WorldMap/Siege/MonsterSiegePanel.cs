namespace Vantor.UI.MonsterSiege;

/// <summary>How the siege goes; opened with those who are besieged.</summary>
public sealed class MonsterSiegePanel : UIBase_Panel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.MonsterSiege.Prefab.MonsterSiegePanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        SkinObject.AddComponent<MonsterSiegeBoard>().Refresh();
    }
}
