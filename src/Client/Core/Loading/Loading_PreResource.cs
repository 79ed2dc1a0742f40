using System.Collections;
using Vantor.ABManager;

namespace Vantor.Controller.Loading;

/// <summary>While the player looks around, loads what the hero screens need, so that they open without a stall.</summary>
public sealed class Loading_PreResource : Component
{
    private readonly AssetInfo[] AssetInfoList =
    [
        new("ui_pbrrender_sampleres.vantor_ab", "EvtSetting.prefab"),
        new("ui_role_roleshow.vantor_ab", "RoleShow_BG.prefab"),
        new("ui_role_roleshow.vantor_ab", "Shadow.prefab"),
        new("ui_role_heroshow_prefab.vantor_ab", "HeroShowPanel.prefab"),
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
