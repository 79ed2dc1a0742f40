namespace Vantor.UI.Guide;

/// <summary>The tutorial's explanation of battles in three pictures. A click anywhere closes the panel.</summary>
public sealed class GuideTempPanel : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guide.TempPanel.Prefab.GuideTempPanel_prefab;
}
