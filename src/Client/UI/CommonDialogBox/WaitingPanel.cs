using Vantor.Data.Materials;

namespace Vantor.UI.CommonDialogBox;

/// <summary>
/// Blocks all clicks while the game waits for an answer. Close the panel when the answer arrives. After 30 seconds the panel closes by itself, so that a
/// missing answer doesn't lock the game.
/// </summary>
public sealed class WaitingPanel : UIBase_Msg
{
    private const float _timeoutSeconds = 30;

    /// <summary>Seconds for which the panel has been visible.</summary>
    private float _seconds;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Share.Prefab.panel.WaitingPanel_prefab;

    public override void OnCreate() => Controls.Get<Image>("ImgLoading").Material = MaterialMgr.GetInstance().GetUILoadingMaterial();

    protected override void Frame()
    {
        _seconds += Time.UnscaledDelta;
        if (_seconds > _timeoutSeconds && UIName != "") // the name is empty while the panel is closing
        {
            Close();
        }
    }
}
