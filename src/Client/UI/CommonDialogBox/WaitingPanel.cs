using Vantor.Data.Materials;

namespace Vantor.UI.CommonDialogBox;

/// <summary>
/// Keeps the player from touching anything while an answer is on its way. Whoever opens it closes it with the answer; one
/// that never comes must not lock the game.
/// </summary>
public sealed class WaitingPanel : UIBase_Msg
{
    private const float _patience = 30;

    private float _seconds;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Share.Prefab.panel.WaitingPanel_prefab;

    public override void OnCreate() => Controls.Get<Image>("ImgLoading").Material = MaterialMgr.GetInstance().GetUILoadingMaterial();

    protected override void Frame()
    {
        _seconds += Time.UnscaledDelta;
        if (_seconds > _patience && UIName != "")
        {
            Close();
        }
    }
}
