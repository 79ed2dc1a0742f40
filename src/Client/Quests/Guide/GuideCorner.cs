using Vantor.Sys.Guide;
using Vantor.UI.Dialogue;
using Vantor.UI.Guide;

namespace Vantor.UI.Main;

/// <summary>Conversations and the tutorial, wherever in the game they begin. A new player sees the opening story first.</summary>
public sealed class GuideCorner : MainCorner
{
    protected override void Created()
    {
        this.Hear(SysMessageTypes.SMT_LoadGame, TellOpeningStory);
        this.Hear<GuideInfo>(SysMessageTypes.SMT_OpenGuide, static (process, guide) => UIMgr.instance.OpenPanel<GuidePanel>().BeginGuide(guide, process, debugMode: false));
        this.HearResult(SysMessageTypes.SMT_Guide_StartGuide, static guide =>
        {
            if (SysMgr.GetInstance().CurStatus == GameStatus.Playing)
            {
                GuidePanel.StartDebugGuide(guide, debugMode: true);
            }
        });
        this.HearResult(SysMessageTypes.SMT_Guide_OpenPanel, static layer =>
        {
            if (layer < (int)UILayer.Tips) // a hint, or the guide itself, isn't where the player goes on
            {
                GuidePanel.EndDebugGuide();
            }
        });
        this.Hear(SysMessageTypes.SMT_Selected, GuidePanel.EndDebugGuide);
        this.Hear<Action<int, bool>>(SysMessageTypes.SMT_OpenNpcDialoguePanel, static (dialogue, callback) =>
            UIMgr.instance.OpenPanel<NpcDialoguePanel>().Init(dialogue, callback));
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
