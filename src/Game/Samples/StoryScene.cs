using System.Collections;
using Vantor.Controller.Loading;
using Vantor.Data.Scheme.Mgr;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Sys.SysMessage;
using Vantor.UI.Dialogue;
using Vantor.UI.Mgr;

namespace Vantor.Samples;

/// <summary>Plays all conversations one after another, for their authors.</summary>
internal sealed class StoryScene : Component
{
    public const string SceneName = "story";

    public static void Build()
    {
        MainScene.AddSun();
        MainScene.BuildCameras();
        new SceneObject("Story").AddComponent<StoryScene>();
    }

    protected override void Started() => StartRoutine(PlayConversations());

    protected override void LateFrame() => SysMessageMgr.GetInstance().DeliverPosted();

    private IEnumerator PlayConversations()
    {
        yield return Loading_GameData.LoadBundlesAndTables();
        AddComponent<UIMgr>();
        while (true)
        {
            foreach (var conversation in SchemeMgr.singleton.GetDialogueInfoMgr().aDialogueGroupList._List.Keys.Order())
            {
                UIMgr.instance.OpenPanel<NpcDialoguePanel>().Init(conversation, callback: null);
                yield return Wait.Until(static () => !UIMgr.instance.PanelOpened<NpcDialoguePanel>());
            }
        }
    }
}
