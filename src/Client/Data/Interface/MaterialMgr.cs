namespace Vantor.Data.Materials;

/// <summary>The materials that screens share.</summary>
public sealed partial class MaterialMgr : Sys_Singleton<MaterialMgr>
{
    private const string _bundle = "ui_shader.vantor_ab";

    private Material? UIGrayMaterial;
    private Material? UIBackgroundMaterial;
    private Material? UILoadingMaterial;

    /// <summary>Returns the material for pictures that are locked or disabled.</summary>
    public Material? GetUIGrayMaterial() => Load(ref UIGrayMaterial, "DefaultGray.mat");

    /// <summary>Returns the material for the frosted glass behind panels.</summary>
    public Material? GetUIBackgroundMaterial() => Load(ref UIBackgroundMaterial, "UIFrostedGlass.mat");

    /// <summary>Returns the material that rotates a picture, as a sign that something is loading.</summary>
    public Material? GetUILoadingMaterial() => Load(ref UILoadingMaterial, "Loading.mat");

    /// <summary>Returns the material in the field. Loads it first if it is missing or has been destroyed.</summary>
    private static Material? Load(ref Material? slot, string asset)
    {
        if (slot == null)
        {
            slot = AssetBundleLoader.GetInstance().SyncLoadAsset<Material>(_bundle, asset);
        }
        return slot;
    }
}
