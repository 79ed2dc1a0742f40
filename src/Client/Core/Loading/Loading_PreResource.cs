using System.Collections;

namespace Vantor.Controller.Loading;

/// <summary>While the player looks around, loads what the hero screens need, so that they open without a stall.</summary>
public sealed class Loading_PreResource : Component
{
    private readonly AssetInfo[] AssetInfoList =
    [
        ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.RoleListViewPanel_prefab,
        ABResourcesFolder.GetInstance().UI.Role.RoleShow.RoleShow_BG_prefab,
        ABResourcesFolder.GetInstance().UI.Share.Prefab.Control.HeroListItem_prefab,
        ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroShowPanel_prefab,
    ];

    protected override void Started() => StartRoutine(DoLoad());

    private IEnumerator DoLoad()
    {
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
