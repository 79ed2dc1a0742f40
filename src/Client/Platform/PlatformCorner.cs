using System.Collections;
using Vantor.SDK;
using Vantor.Sys.Guide;
using Vantor.UI.Account;

namespace Vantor.UI.Main;

/// <summary>The platform's part of the main screen: switching accounts, agreements, and rating the game.</summary>
public sealed class PlatformCorner : MainCorner
{
    private static IPlateform Platform => PlateformInterface.GetInstance().GetPlateformInterface();

    protected override void Created()
    {
        this.Hear<string?>(SysMessageTypes.SMT_PLATE_Relogin_Callback, On_SMT_PLATE_Relogin_Callback);
        this.Hear(SysMessageTypes.SMT_PLATE_SignAgrement, ShowAgreement);
        this.Hear(SysMessageTypes.SMT_PLATE_DoRating, ShowAppRating); // nothing sends this yet
        this.Hear(SysMessageTypes.SMT_PLATE_GetAgreement, On_SMT_PLATE_GetAgreement);
    }

    private static void On_SMT_PLATE_GetAgreement(int Result, object? aData)
    {
        if (aData is TerminationInfo signed) // the player has signed this agreement, and can withdraw from it
        {
            Log.Info("已签协议"); // "The agreements are signed."
            UIMgr.instance.OpenPanel<AgreementPanel>().ShowTermination(signed);
        }
        else if (aData is VantorAgreementSigningFile file)
        {
            Log.Info("未签协议"); // "The agreements aren't signed."
            UIMgr.instance.OpenPanel<AgreementPanel>().ShowAgreement(file);
        }
    }

    /// <summary>
    /// Restarts the game after a switch to another account, or tells the player that the switch has failed. The relogin panel, if open, does
    /// this instead.
    /// </summary>
    private static void On_SMT_PLATE_Relogin_Callback(int Result, string? aData)
    {
        Log.Info($"On_SMT_PLATE_Relogin_Callback {Result}");
        if (SysMgr.GetInstance().CurStatus != GameStatus.Playing || UIMgr.instance.PanelOpened<ReloginPanel>())
        {
            return;
        }
        if (Result == 0)
        {
            SysMgr.GetInstance().Reload(ForceReload: true);
            return;
        }
        ReloginPanel.ShowFailure(aData);
    }

    /// <summary>Asks the player to sign agreements, once the tutorial has explained hero camps or the expedition. Asks nothing at the first login.</summary>
    private void ShowAgreement()
    {
        const string SignAgreementNum = "SignAgreementNum";
        const uint heroCampGuideId = GlobalInfo.GuideId;
        const uint expeditionGuideId = 1013;
        var userData = UserDataManager.GetInstance();
        var isFirstLogin = userData.GetInt(SignAgreementNum, 0) <= 0 && SysMgr.GetInstance().LastLoginTime <= 0;
        if (isFirstLogin)
        {
            userData.SetInt(SignAgreementNum, 1);
            return;
        }
        if (GuideSys.GetInstance().IsGuideOver(heroCampGuideId) || GuideSys.GetInstance().IsGuideOver(expeditionGuideId))
        {
            RunLater(static () =>
            {
                Log.Info("ShowAgreement>>");
                SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PLATE_SignAgrement_Show, 0, null); // closes any open web page
                Platform.ShowSigningAgreementsUI();
            });
        }
    }

    private void ShowAppRating() => RunLater(static () =>
    {
        Log.Info("AppRating");
        PlateformInterface.GetInstance().AppRating();
    });

    /// <summary>Runs an action after three seconds, or later if the main screen is still hidden then, as in a battle.</summary>
    private void RunLater(Action action)
    {
        SysMgr.GetInstance().StartRoutine(Run()); // a routine of this corner would end when a full-screen panel hides it

        IEnumerator Run()
        {
            const float delaySeconds = 3;
            yield return Wait.Seconds(delaySeconds);
            yield return Wait.Until(() => this == null || (IsActive && !UIMgr.instance.PanelOpened<CommonInputPanel>())); // the player may be entering a name
            if (this != null)
            {
                action();
            }
        }
    }
}
