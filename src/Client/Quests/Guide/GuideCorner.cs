using Vantor.Net;
using Vantor.Sys.Guide;
using Vantor.UI.Account;
using Vantor.UI.Dialogue;
using Vantor.UI.Guide;

namespace Vantor.UI.Main;

/// <summary>
/// Conversations and the tutorial, wherever in the game they begin. A new player says first what he is called, unless he has said it
/// when he signed in, and sees the opening story.
/// </summary>
public sealed class GuideCorner : MainCorner
{
    private const string _wasAsked = "NameAsked";

    /// <summary>The server looks at the name of a newcomer.</summary>
    private bool _isNaming;

    protected override void Created()
    {
        this.Hear(SysMessageTypes.SMT_LoadGame, Begin);
        this.Hear(SysMessageTypes.SMT_PlayerNameUpdate, OnNamed);
        this.Hear(SysMessageTypes.SMT_OpenGuide, static (process, guide) => UIMgr.instance.OpenPanel<GuidePanel>().BeginGuide((GuideInfo)guide!, process, debugMode: false));
        this.Hear(SysMessageTypes.SMT_Guide_StartGuide, static (guide, _) => GuidePanel.StartDebugGuide(guide, debugMode: true));
        this.Hear(SysMessageTypes.SMT_Guide_OpenPanel, static (layer, _) =>
        {
            if (layer < (int)UILayer.Tips) // a hint, or the guide itself, isn't where the player goes on
            {
                GuidePanel.EndDebugGuide();
            }
        });
        this.Hear(SysMessageTypes.SMT_Selected, GuidePanel.EndDebugGuide);
        this.Hear(SysMessageTypes.SMT_OpenNpcDialoguePanel, static (dialogue, callback) =>
            UIMgr.instance.OpenPanel<NpcDialoguePanel>().Init(dialogue, callback as Action<int, bool>));
    }

    private void Begin()
    {
        const int welcome = 679006;
        _isNaming = false;
        var player = PlayerSys.GetInstance();
        var isNew = player.GetPlayerData().Level == 1 && player.CheckChangeName();
        if (isNew && PlateformInterface.GetInstance().GetPlateformInterface() is not Win_Interface && !UserDataManager.GetInstance().GetBool(_wasAsked))
        {
            AskName(welcome);
            return;
        }
        TellOpeningStory();
    }

    private void AskName(int title)
    {
        const int yourName = 679007;
        MessagePanelMgr.GetInstance().ShowInputPanel(yourName, (isOk, name) =>
        {
            if (!isOk && (SceneController.CurView == E_ViewStatus.eNONE || !NetManager.GetInstance().GetCanWrite()))
            {
                return; // a reload or a lost connection has taken the question away: it comes again
            }
            UserDataManager.GetInstance().SetBool(_wasAsked, true);
            _isNaming = isOk && name.Trim() != "";
            if (_isNaming)
            {
                PlayerSys.GetInstance().RequestUpdateName(name.Trim());
            }
            else if (isOk)
            {
                AskName(SharedTexts.NameMissing);
            }
            else
            {
                TellOpeningStory();
            }
        }, AccountSettingPanel.LongestName, title);
    }

    private void OnNamed(int refusal, object? _)
    {
        if (!_isNaming)
        {
            return;
        }
        _isNaming = false;
        if (refusal == 0)
        {
            TellOpeningStory();
            return;
        }
        AskName(AccountSettingPanel.ReasonFor(refusal));
    }

    private static void TellOpeningStory()
    {
        if (!GuideSys.GetInstance().IsFirstGuide())
        {
            return;
        }
        UIMgr.instance.OpenPanel<FirstShowPanel>().CloseEvent += static _ =>
        {
            if (UIMgr.instance.PanelOpened<GuidePanel>())
            {
                UIMgr.instance.OpenPanel<GuidePanel>().SetVisible(true);
            }
        };
    }
}
