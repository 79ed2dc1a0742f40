using MapMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.MonsterSiege;

/// <summary>The reward boxes for the player's score in a monster siege. The score depends on the damage to lords (strong monsters).</summary>
public sealed class MonsterSiegeScoreBoxes : SkinPart
{
    /// <summary>The boxes that are shown as open. Bit n stands for the box with index n.</summary>
    private int _openBoxes;

    private static MainMapSys Sys => MainMapSys.GetInstance();

    protected override void Created()
    {
        this.Hear(SysMessageTypes.SMT_MonsterSiege_GetUIInfo, Show);
        this.Hear(SysMessageTypes.SMT_MonsterSiege_GetReward, (_, data) =>
        {
            if (data is MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD reply)
            {
                if (reply.RetCode == 0)
                {
                    ShowReward(reply.SiegeScoreRewardFlag & ~_openBoxes);
                }
                Show();
            }
        });
        Show();
        Sys.RequestMonsterSiegeInActiveUI(); // the state of the siege, with the player's score
    }

    /// <summary>Returns the reward in a box; null if there is no such box.</summary>
    /// <param name="index">Index of the box, from 0.</param>
    private static MapSiegeRewardInfo? FindReward(int index) =>
        SchemeMgr.singleton.GetMapSiegeRewardInfoMgr().GetRewardInfoByIndex(index, isGlobal: false); // not a reward for the score of all players together

    /// <summary>Shows the rewards of the box that has just been opened.</summary>
    /// <param name="opened">Bit n stands for the box with index n; 0 for none.</param>
    private static void ShowReward(int opened)
    {
        if (opened != 0 && FindReward(BitOperations.Log2((uint)opened)) is { } row)
        {
            UIMgr.instance.ClosePanelsAbove(UILayer.Info); // closes MonsterSiegeRankPanel, which contains the boxes and would cover the rewards
            RewardInfo.ShowGained(MonsterSiegeKillRewardItem.ToQuestRewards(row.Rewards));
        }
    }

    private void Show()
    {
        const int ownScoreText = 699508;
        _openBoxes = Sys.siegeScoreFlag;
        var score = Sys.siegeUIData?.CurPlayerScore ?? 0;
        Controls.Get<Label>("Text_OwnScore").Text = Text(ownScoreText, UITools.GetInstance().ShowNumber((ulong)score));
        var boxes = Controls.Get("Boxes").Transform;
        for (var i = 0; i < boxes.ChildCount; i++)
        {
            var row = FindReward(i);
            boxes.Child(i).Owner.SetActive(row != null);
            if (row != null)
            {
                boxes.Child(i).Owner.GetOrAddComponent<MonsterSiegeRewardBoxItem>().SetRewardBoxInfo(i, MainMapSys.IsClaimed(Sys.siegeScoreFlag, i), row, score);
            }
        }
    }
}
