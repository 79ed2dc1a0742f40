using Vantor.Tests.UI;
using Vantor.UI.Dialogue;

namespace Vantor.Tests.Quests;

/// <summary>Tests the panel that shows a conversation line by line.</summary>
public sealed class ConversationTests
{
    /// <summary>Id of a conversation with three lines.</summary>
    private const int _threeLines = 920;

    /// <summary>Id of a conversation with a single line.</summary>
    private const int _oneLine = 306073;

    // Points on the screen.
    private static readonly Vector2 _anywhere = new(960, 600);
    private static readonly Vector2 _skipButton = new(1812, 1020);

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
        Assert.Empty(results); // the third line is visible
        stage.Tap(_anywhere);
        stage.Pass(1);
        Assert.Equal([(_threeLines, true)], results);

        // A skipped conversation counts as finished. One that is closed early doesn't.
        Open(_threeLines);
        stage.Tap(_skipButton);
        stage.Pass(1);
        Open(_threeLines).SetDelayClose(0.5f); // closes the panel after half a second
        stage.Pass(1);
        Open(_threeLines).OnBtnCloseClick();
        stage.Pass(1);
        Assert.Equal([(_threeLines, true), (_threeLines, false), (_threeLines, false)], results[1..]);

        // A second conversation replaces the first one, even if the panel is still open.
        Open(_oneLine);
        Open(_threeLines);
        stage.Tap(_anywhere);
        stage.Pass(1);
        Assert.Equal(4, results.Count); // no new result, because one tap doesn't finish three lines

        NpcDialoguePanel Open(int conversation)
        {
            var panel = Stage.Panels.OpenPanel<NpcDialoguePanel>();
            panel.Init(conversation, (id, isFinished) => results.Add((id, isFinished)));
            stage.Pass(1);
            return panel;
        }
    }

    [Fact]
    public void Speakers_laugh_at_a_joke()
    {
        using var stage = new Stage();
        Stage.LoadTables();
        Stage.Panels.OpenPanel<NpcDialoguePanel>().Init(_threeLines, callback: null);
        stage.Pass(1);
        Assert.Equal(["Talk", "Listen"], GetGestures());
        stage.Tap(_anywhere);
        stage.Pass(0.3f);
        Assert.Equal(["Listen", "Wonder"], GetGestures());
        stage.Tap(_anywhere); // the third line is the joke
        stage.Pass(0.3f);
        Assert.Equal(["Laugh", "Laugh"], GetGestures());

        static IEnumerable<string?> GetGestures() =>
            ((string[])["Bramble(Clone)", "Fern(Clone)"]).Select(static name => Scene.Find(name)!.GetComponent<Animator>()!.State.Name);
    }
}
