namespace Vantor.UI.Arena.SkyArena;

/// <summary>The player has finished the training camp: the arena is open.</summary>
public sealed class SkyArenaOpenPanel : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.SkyArenaOpenPanel_prefab;

    public override void OnCreate()
    {
        OpenAnimatonId = -1;
        CloseAnimatonId = -1;
        CloseWith("Button_Bg");
    }

    /// <summary>He begins in the first class.</summary>
    public void ShowNoviceDungeon() => Controls.Get<Image>("Image_Duan").Sprite = ArenaClasses.GetBadge(0);
}
