namespace Vantor.UI.Guide;

/// <summary>A picture that the tutorial shows for a moment. A click beside the picture closes it.</summary>
public sealed class GuideTempPanel : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guide.TempPanel.Prefab.GuideTempPanel_prefab;
}
