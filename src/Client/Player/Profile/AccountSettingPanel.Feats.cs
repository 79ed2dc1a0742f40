using Vantor.Sys.Quest;

namespace Vantor.UI.Account;

/// <summary>The way to the player's feats, with a dot while something can be had there.</summary>
public sealed partial class AccountSettingPanel
{
    private void InitFeats()
    {
        Controls.Get("Btn_Feats").SetActive(Player.CheckFunctionOpened(FunctionOpenType.战勋系统));
        Controls.OnClick("Btn_Feats", static () => UIMgr.instance.OpenPanel<FeatsPanel>());
        ShowFeatsFlag();
        this.Hear(SysMessageTypes.SMT_Feats_LevelUp, ShowFeatsFlag);
        this.Hear(SysMessageTypes.SMT_Feats_Reward, ShowFeatsFlag);
    }

    private void ShowFeatsFlag() => Controls.Get("Image_FeatsFlag").SetActive(FeatsSys.GetInstance().CheckReward() || FeatsSys.GetInstance().CheckUpgrade());
}
