namespace Vantor.UI.Arena.SkyArena;

/// <summary>The panel that announces raids in the Sky Arena.</summary>
public sealed class SkyArenaOpenPanel : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.SkyArenaOpenPanel_prefab;

    public override void OnCreate()
    {
        OpenAnimatonId = -1; // no animation
        CloseAnimatonId = -1;
        OnSurfaceClick("Button_Bg", () => Close());
    }

    /// <summary>Despite its name, only shows the badge of the first tier, in which the player begins.</summary>
    public void ShowNoviceDungeon() => Controls.Get<Image>("Image_Duan").Sprite = ArenaTiers.GetBadge(0);
}
