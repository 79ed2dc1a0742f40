using Vantor.UI.KingExp;

namespace Vantor.Tests.Battle;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class ExpeditionTests
{
    [Fact]
    public void First_stage_with_a_gift_can_be_shown()
    {
        SetLastStage(100105); // 1-5 is won
        SceneController.singleton.EnterKingExpedition();
        _game.Until(() => _game.IsShown("Text_Stage") && _game.TextOf("Text_Stage").StartsWith("1-6 ", StringComparison.Ordinal), "the next stage");
        UIMgr.instance.OpenPanel<KingExpPanel>().SetCurStageTaskValue(); // the gifts for 1-2 and 1-4 can be claimed, and this shows the first
        Assert.Equal("1-2 Stony shore", _game.TextOf("Text_TaskKingExpPro"));
    }
}
