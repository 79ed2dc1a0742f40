namespace Vantor.Data.Materials;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MaterialMgr
{
    private Material? AlphaMaskGrayMaterial;

    /// <summary>Returns the material for grey pictures with an alpha mask.</summary>
    public Material? GetUIGrayMaterial_Mask() => Load(ref AlphaMaskGrayMaterial, "DefaultGray_mask.mat");
}
