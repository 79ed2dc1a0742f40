namespace Vantor.UI.Guild;

/// <summary>The panel that explains what each rank may do.</summary>
public sealed class GuildPurviewPanel : UIBase_Panel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab.GuildPurviewPanel_prefab;

    public override void OnCreate() => CloseWith("Button_Close");
}
