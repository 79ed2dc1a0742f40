using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The panel with the gifts for the player's first top-up. Call <see cref="InitFirstChargeReward"/> after opening it.</summary>
public sealed class FirstChargePanel : UIBase_Panel
{
    /// <inheritdoc cref="ActivitySys.FirstRechargeFlag"/>
    private int firstRechargeFlag;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.FirstCharge.Prefab.FirstCharge_prefab;

    public override void OnCreate() => Controls.OnClick("Button_GoTo", OnButtonGoToClick);

    public void InitFirstChargeReward()
    {
        firstRechargeFlag = ActivitySys.GetInstance().FirstRechargeFlag;
        Controls.Get("Button_GoTo").SetCaption(Text(firstRechargeFlag switch
        {
            0 => FirstCharge.TopUpText,
            < 0 => SharedTexts.Claimed,
            _ => SharedTexts.YourReward,
        }));
        FirstCharge.FillCards(FirstCharge.AddCards(Controls.Get("GO_RewardParent")));
    }

    private void OnButtonGoToClick()
    {
        Close();
        if (firstRechargeFlag < 1)
        {
            Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.GemPacks);
            return;
        }
        ActivitySys.GetInstance().RequestGetFirestRechargeReward();
    }
}
