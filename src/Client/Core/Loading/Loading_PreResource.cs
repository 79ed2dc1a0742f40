using System.Collections;

namespace Vantor.Controller.Loading;

/// <summary>Loads the assets of the screens that players open first, in the background, so that these screens open without delay.</summary>
public sealed class Loading_PreResource : Component
{
    private readonly AssetInfo[] AssetInfoList =
    [
        ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.RoleListViewPanel_prefab,
        ABResourcesFolder.GetInstance().UI.Role.RoleShow.RoleShow_BG_prefab,
        ABResourcesFolder.GetInstance().UI.Share.Prefab.Control.HeroListItem_prefab,
        ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroShowPanel_prefab,
        ABResourcesFolder.GetInstance().UI.Quest.Prefab.QuestPanel_prefab,
        ABResourcesFolder.GetInstance().UI.Build.BuildingList.Prefab.BuildingListViewPanel_prefab,
        ABResourcesFolder.GetInstance().UI.Item.Prefab.ItemViewPanel_prefab,
        ABResourcesFolder.GetInstance().UI.HeroCard.Prefab.HeroCardPumpingPanel_prefab,
    ];

    protected override void Started() => StartRoutine(DoLoad());

    private IEnumerator DoLoad()
    {
        foreach (var shader in (string[])["Ink", "Over"]) // for the heroes that some screens show
        {
            Shader.Find(shader)!.Prepare();
        }
        foreach (var asset in AssetInfoList)
        {
            if (asset.AssetObject == null)
            {
                yield return AssetBundleLoader.GetInstance().AsyncLoadAsset(asset);
            }
        }
        Destroy(this);
    }
}
