using Google.Protobuf;
using GuildQuestMsg;
using Vantor.Sys.Guild;

namespace Vantor.Tests.Guild;

/// <summary>Tests the red dot for the guild's boss.</summary>
public sealed class BossDotTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    /// <param name="battleCount">How many free battles the player has already fought, and also how many paid ones.</param>
    /// <param name="rewardState">1 if the reward can be claimed, 2 if it has been claimed, 0 if the damage is too low.</param>
    [Theory]
    [InlineData(BOSS_STATUS.BsActive, 0u, 0u, true)]
    [InlineData(BOSS_STATUS.BsCooldown, 0u, 0u, false)]
    [InlineData(BOSS_STATUS.BsActive, 2u, 2u, false)] // this boss allows two free battles, and no paid ones
    [InlineData(BOSS_STATUS.BsCooldown, 0u, 1u, true)]
    public void Red_dot_shows_available_boss_battles_and_rewards(BOSS_STATUS status, uint battleCount, uint rewardState, bool isShown)
    {
        const int damage = 10_000; // the guild's damage that the reward requires; also the reward's id
        Send(new MSG_NOTICE_GBOSS_INFO { BossId = 1, Status = status, HasPersonalInfo = true, UsedChallenge = battleCount, UsedPayChallenge = battleCount, GotRewards = { [damage] = rewardState } });
        _game.Until(() => GuildQuestSys.GetInstance().GBossRedPointState == isShown);

        // If the server refuses the reward, it can still be claimed, so the dot doesn't change.
        Send(new MSG_RESP_GBOSS_REWARDS { Id = damage, RetCode = (int)GuildQuestRetCode.Msg_Error_GuildQuest_LoadDataError });
        _game.Pass(1);
        Assert.Equal(isShown, GuildQuestSys.GetInstance().GBossRedPointState);

        // After the reward has been claimed, only a possible battle shows the dot.
        var isBattlePossible = isShown && rewardState == 0;
        Send(new MSG_RESP_GBOSS_REWARDS { Id = damage });
        _game.Until(() => GuildQuestSys.GetInstance().GBossRedPointState == isBattlePossible);
    }

    private void Send(IMessage message) => _game.Server!.Game.Send(message);
}
