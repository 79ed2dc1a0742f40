using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;
using Vantor.Sys.Building;
using Vantor.Sys.Quest;

namespace Vantor.Tests.Quests;

public sealed class QuestTests
{
    private const int _playerLevel = 13;
    private const int _harvests = 56;
    private const int _levelOfKind = 60;

    [Fact]
    public void A_quest_says_what_is_missing_for_it()
    {
        const int vault = 30;
        const int goldMine = 2;
        const int crystalWell = 4;
        using var game = TestGame.Playing();
        Follow(_playerLevel, 0, "New buildings, and every level that you raise them, bring experience.");
        Follow(_levelOfKind, vault, "First place it on your island: Gold vault");

        game.Clock.Pass(400);
        game.Pass(15);
        game.Until(() => ResourceBuildingSys.GetInstance().FindHarvest(ResourceType.RT_Gold) > 0);
        Follow(_harvests, 0, "Tap the gold above a mine, or the crystal above a well.");
        foreach (var producer in (int[])[goldMine, crystalWell])
        {
            game.Until(() => ResourceBuildingSys.GetInstance().CollectResource(BuildingSys.GetInstance().GetBuildingData(producer, -1)!.IndexId) == 0);
        }
        Follow(_harvests, 0, "There will be more to collect in ");

        void Follow(int kind, int value, string told)
        {
            new QuestDecomposer(new QuestStepInfo { SubType = kind, QuestValue1 = value }).Implement();
            game.Until(() => game.IsShown("Text_Msg1") && game.TextOf("Text_Msg1").StartsWith(told, StringComparison.Ordinal), told);
        }
    }
}
