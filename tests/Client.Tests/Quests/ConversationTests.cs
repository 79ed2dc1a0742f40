using Vantor.Tests.UI;
using Vantor.UI.Dialogue;

namespace Vantor.Tests.Quests;

public sealed class ConversationTests
{
    // Ids of conversations with this number of lines.
    private const int _threeLines = 920;
    private const int _oneLine = 306073;
    private static readonly Vector2 _anywhere = new(960, 600);
    private static readonly Vector2 _skip = new(1812, 1020);

    [Fact]
    public void Conversation_reports_whether_it_was_finished()
    {
        using var stage = new Stage();
        Stage.LoadTables();
        List<(int, bool)> results = [];

        Open(_threeLines);
        stage.Tap(_anywhere);
        stage.Tap(_anywhere);
        stage.Pass(1);
        Assert.Empty(results);
        stage.Tap(_anywhere);
        stage.Pass(1);
        Assert.Equal([(_threeLines, true)], results);

        // Skipping a conversation finishes it, closing it early doesn't.
        Open(_threeLines);
        stage.Tap(_skip);
        stage.Pass(1);
        Open(_threeLines).SetDelayClose(0.5f);
        stage.Pass(1);
        Open(_threeLines).OnBtnCloseClick();
        stage.Pass(1);
        Assert.Equal([(_threeLines, true), (_threeLines, false), (_threeLines, false)], results[1..]);

        // A panel that is opened again while it is visible keeps nothing of the first conversation.
        Open(_oneLine);
        Open(_threeLines);
        stage.Tap(_anywhere);
        stage.Pass(1);
        Assert.Equal(4, results.Count); // no new result: one tap would have finished the one-line conversation, but not this one

        NpcDialoguePanel Open(int conversation)
        {
            var panel = Stage.Panels.OpenPanel<NpcDialoguePanel>();
            panel.Init(conversation, (id, isFinished) => results.Add((id, isFinished)));
            stage.Pass(1);
            return panel;
        }
    }
}
