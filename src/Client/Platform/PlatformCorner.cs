using System.Collections;
using Vantor.SDK;
using Vantor.Sys.Guide;
using Vantor.UI.Account;

namespace Vantor.UI.Main;

/// <summary>The player's account, and what the maker wants to know of him in between: whether he agrees to its papers, and how he likes the game.</summary>
public sealed class PlatformCorner : MainCorner
{
    private static IPlateform Platform => PlateformInterface.GetInstance().GetPlateformInterface();

    protected override void Created()
    {
        this.Hear<string?>(SysMessageTypes.SMT_PLATE_Relogin_Callback, On_SMT_PLATE_Relogin_Callback);
        this.Hear(SysMessageTypes.SMT_PLATE_SignAgrement, ShowAgreement);
        this.Hear(SysMessageTypes.SMT_PLATE_DoRating, ShowAppRating);
        this.Hear(SysMessageTypes.SMT_PLATE_GetAgreement, On_SMT_PLATE_GetAgreement);
    }

    private static void On_SMT_PLATE_GetAgreement(int Result, object? aData)
    {
        if (aData is TerminationInfo signed)
        {
            Log.Info("已签协议");
            UIMgr.instance.OpenPanel<AgreementPanel>().ShowTermination(signed);
        }
        else if (aData is VantorAgreementSigningFile file)
        {
            Log.Info("未签协议");
            UIMgr.instance.OpenPanel<AgreementPanel>().ShowAgreement(file);
        }
    }

    /// <summary>The player has gone on with another account. Where he is asked to sign in again, that panel answers.</summary>
    private static void On_SMT_PLATE_Relogin_Callback(int Result, string? aData)
    {
        Log.Info($"On_SMT_PLATE_Relogin_Callback {Result}");
        if (SysMgr.GetInstance().CurStatus != GameStatus.Playing || UIMgr.instance.PanelOpened<ReloginPanel>())
        {
            return;
        }
        if (Result == 0)
        {
            SysMgr.GetInstance().Reload(true);
            return;
        }
        ReloginPanel.TellFailure(aData);
    }

    /// <summary>
    /// Nobody is bothered on his first day, nor before he knows his way, nor in a battle to which he has just come back: the next
    /// login asks again.
    /// </summary>
    private void ShowAgreement()
    {
        const string SignAgreementNum = "SignAgreementNum";
        const uint expedition = 1013;
        var stored = UserDataManager.GetInstance();
        if (stored.GetInt(SignAgreementNum, 0) <= 0 && SysMgr.GetInstance().LastLoginTime <= 0)
        {
            stored.SetInt(SignAgreementNum, 1);
            return;
        }
        if (IsActive && (GuideSys.GetInstance().IsGuideOver(GlobalInfo.GuideId) || GuideSys.GetInstance().IsGuideOver(expedition)))
        {
            StartRoutine(Soon(static () =>
            {
                Log.Info("ShowAgreement>>");
                SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PLATE_SignAgrement_Show, 0, null); // no page stays open over the question
                Platform.ShowSigningAgreementsUI();
            }));
        }
    }

    private void ShowAppRating() => StartRoutine(Soon(static () =>
    {
        Log.Info("AppRating");
        PlateformInterface.GetInstance().AppRating();
    }));

    private static IEnumerator Soon(Action deed)
    {
        const float aMoment = 3;
        yield return Wait.Seconds(aMoment);
        yield return Wait.Until(static () => !UIMgr.instance.PanelOpened<CommonInputPanel>()); // a newcomer says first what he is called
        deed();
    }
}
