namespace Vantor.UI.Compents;

/// <summary>The player's own portrait, with a bar for the experience towards the next level.</summary>
public sealed class PlayerHeadCtrl : SkinPart
{
    private Image Image_Head = null!;

    /// <summary>The bar with the experience; null if the skin has none.</summary>
    private Image? Image_ExpPro;

    public event Action? OnHeadClickEvent;

    /// <summary>Updates the portrait and the experience.</summary>
    public void Show()
    {
        UpdateExp();
        Image_Head.Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(PlayerSys.GetInstance().GetPlayerData().FaceId);
    }

    /// <summary>Updates the bar with the experience. It is full at the last level.</summary>
    public void UpdateExp()
    {
        if (Image_ExpPro == null)
        {
            return;
        }
        var player = PlayerSys.GetInstance();
        var next = SchemeMgr.singleton.GetAccountInfoMgr().GetAccountInfo(player.GetPlayerData().Level + 1);
        Image_ExpPro.FillAmount = next == null ? 1 : player.GetPlayerResource().AccountExp / (float)next.EXP;
    }

    /// <summary>Hides the bar with the experience.</summary>
    public void HideImage_ExpPro()
    {
        if (Image_ExpPro != null)
        {
            Image_ExpPro.Transform.Parent!.Owner.SetActive(false);
        }
    }

    protected override void Created()
    {
        GetComponent<Button>()!.Clicked.Add(() => OnHeadClickEvent?.Invoke());
        Image_Head = Controls.Get<Image>("Image_Head");
        Image_ExpPro = Controls.GetObjectComponent<Image>("Image_ExpPro");
    }
}
