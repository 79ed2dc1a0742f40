using Vantor.UI.Dialogue;

namespace Vantor.UI.Main;

/// <summary>Conversations, wherever in the game they begin.</summary>
public sealed class GuideCorner : MainCorner
{
    protected override void Created() => this.Hear(SysMessageTypes.SMT_OpenNpcDialoguePanel, static (dialogue, callback) =>
        UIMgr.instance.OpenPanel<NpcDialoguePanel>().Init(dialogue, callback as Action<int, bool>));
}
