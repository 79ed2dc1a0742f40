using Vantor.Sys.Guide;
using Vantor.UI.Dialogue;
using Vantor.UI.Guide;

namespace Vantor.UI.Main;

/// <summary>The part of the main screen that starts conversations and guides of the tutorial.</summary>
public sealed class GuideCorner : MainCorner
{
    protected override void Created() => RegisterSysMsg_Guide();

    private void RegisterSysMsg_Guide()
    {
        this.Hear(SysMessageTypes.SMT_LoadGame, On_SMT_LoadGame);
        this.Hear<GuideInfo>(SysMessageTypes.SMT_OpenGuide, On_SMT_OpenGuide);
        this.HearResult(SysMessageTypes.SMT_Guide_StartGuide, On_SMT_Guide_StartGuide);
        this.Hear<string>(SysMessageTypes.SMT_Guide_OpenPanel, HideDebugeGuide);
        this.Hear<Action<int, bool>>(SysMessageTypes.SMT_OpenNpcDialoguePanel, static (conversation, callback) =>
            UIMgr.instance.OpenPanel<NpcDialoguePanel>().Init(conversation, callback));
    }

    /// <summary>Ends a hint, which the code calls a debug guide, when the player opens something else.</summary>
    /// <param name="layer">The <see cref="UILayer"/> of the panel that has opened. Only panels in the layers Panel and Info end the guide.</param>
    internal static void HideDebugeGuide(int layer, string panel)
    {
        if (layer is (int)UILayer.Panel or (int)UILayer.Info && panel != typeof(GuidePanel).FullName)
        {
            GuidePanel.EndDebugGuide();
        }
    }

    private static void On_SMT_LoadGame()
    {
        if (GuideSys.GetInstance().IsFirstGuide())
        {
            UIMgr.instance.OpenPanel<FirstShowPanel>().CloseEvent += OnFirstShowPanelClose;
        }
    }

    /// <summary>Shows a guide that has started behind the opening story.</summary>
    private static void OnFirstShowPanelClose(UIBase story)
    {
        if (UIMgr.instance.PanelOpened<GuidePanel>())
        {
            UIMgr.instance.OpenPanel<GuidePanel>().SetVisible(true);
        }
    }

    /// <param name="processType">1 if the player has left the game during this guide, otherwise 0.</param>
    private static void On_SMT_OpenGuide(int processType, GuideInfo guide) => UIMgr.instance.OpenPanel<GuidePanel>().BeginGuide(guide, processType, debugMode: false);

    /// <summary>Shows a guide as a hint for a quest, even if the guide's conditions aren't met.</summary>
    private static void On_SMT_Guide_StartGuide(int guideId)
    {
        if (SysMgr.GetInstance().CurStatus == GameStatus.Playing)
        {
            GuidePanel.StartDebugGuide(guideId, debugMode: true);
        }
    }
}
