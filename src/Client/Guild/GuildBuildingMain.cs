using Vantor.ABManager;
using Vantor.ABManager.auto;

namespace Vantor.UI.Main.Guild;

/// <summary>The main screen over the guild's territory.</summary>
public sealed class GuildBuildingMain : UIBase_Main
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.GuildBuildingMain_prefab;
}
