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
        this.Hear<string>(SysMessageTypes.SMT_Guide_OpenPanel, HideDebugeGuide);
        this.Hear<Action<int, bool>>(SysMessageTypes.SMT_OpenNpcDialoguePanel, static (dialogue, callback) =>
            UIMgr.instance.OpenPanel<NpcDialoguePanel>().Init(dialogue, callback));
    }

    /// <summary>The player goes on: a guide that was only a hint ends.</summary>
    /// <param name="layer">Where something has opened. Only a window or a dialog is somewhere else.</param>
    internal static void HideDebugeGuide(int layer, string panel)
    {
        if (layer is (int)UILayer.Panel or (int)UILayer.Info && panel != typeof(GuidePanel).FullName)
        {
            GuidePanel.EndDebugGuide();
        }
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
