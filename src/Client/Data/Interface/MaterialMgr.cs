namespace Vantor.Data.Materials;

/// <summary>The materials that screens share.</summary>
public sealed partial class MaterialMgr : Sys_Singleton<MaterialMgr>
{
    private const string _bundle = "ui_shader.vantor_ab";

    private Material? UIGrayMaterial;
    private Material? UIBackgroundMaterial;
    private Material? UILoadingMaterial;

    /// <summary>Shows a picture as locked or disabled.</summary>
    public Material? GetUIGrayMaterial() => Load(ref UIGrayMaterial, "DefaultGray.mat");

    /// <summary>Frosted glass behind a panel.</summary>
    public Material? GetUIBackgroundMaterial() => Load(ref UIBackgroundMaterial, "UIFrostedGlass.mat");

    /// <summary>For pictures that are still being loaded.</summary>
    public Material? GetUILoadingMaterial() => Load(ref UILoadingMaterial, "Loading.mat");

    /// <summary>A material that is missing, or has been destroyed, is loaded at the next call.</summary>
    private static Material? Load(ref Material? slot, string asset)
    {
        if (slot == null)
        {
            slot = AssetBundleLoader.GetInstance().SyncLoadAsset<Material>(_bundle, asset);
        }
        return slot;
    }
}
