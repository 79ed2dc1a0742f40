using Vantor.Sys.Quest;
using Vantor.Sys.WorldMap;
using Vantor.UI.Quest;

namespace Vantor.UI.MonsterSiege;

/// <summary>A reward box for defeated monsters of one kind.</summary>
public sealed class MonsterSiegeKillRewardItem : SkinPart
{
    private bool _canOpen;
    private BoxGlow _glow = null!;

    /// <summary>Index of the box, from 0.</summary>
    public int rewardIndex { get; private set; }

    public bool isOpened { get; private set; }

    /// <summary>Number of defeated monsters of this kind. The local servers only count the player's own victories.</summary>
    public int killCount { get; private set; }

    /// <summary>The required kills and the rewards of the box; null if the table doesn't contain the box.</summary>
    public MapSiegKillRewardInfo? curRewardInfo => MainMapSys.GetKillReward(rewardIndex);

    /// <summary>Converts rewards of the siege into those that the panels for rewards show.</summary>
    public static QuestReward[] ToQuestRewards(IEnumerable<SiegeReward> rewards) => [.. rewards.Select(static reward => new QuestReward { ItemId = reward.id, Num = reward.num })];

    public void InitReward(int index, bool opened, int kills)
    {
        const int firstBoxIcon = 2;
        rewardIndex = index;
        isOpened = opened;
        killCount = kills;
        var required = curRewardInfo?.Num ?? 0;
        Controls.Get<Image>("Btn_Reward").Sprite = UIResourcesMgr.GetInstance().GetBoxIcon(index + firstBoxIcon, opened);
        Controls.Get<Image>("Progress").FillAmount = kills < required ? (float)kills / required : 1;
        Controls.Get<Label>("Text_Num").Text = kills < required ? $"<color=#ff8f17>{kills}</color>/{required}" : $"<color=#a4ff22>{kills}/{required}</color>";
        _canOpen = MainMapSys.GetInstance().isAttackSiege && curRewardInfo != null && !opened && kills >= required;
        _glow.Show(_canOpen);
    }

    protected override void Created()
    {
        _glow = new BoxGlow(Controls.Get("Btn_Reward"));
        Controls.OnClick("Btn_Reward", OnBtnRewardClick);
    }

    private void OnBtnRewardClick()
    {
        const int mustFightText = 330063;
        if (curRewardInfo is not { } row)
        {
            return;
        }
        if (_canOpen)
        {
            MainMapSys.GetInstance().RequestMonsterSiegeGetGlobalScoreReward(row.Type); // despite its name, claims the reward for kills
        }
        else if (killCount >= row.Num && !MainMapSys.GetInstance().isAttackSiege)
        {
            Toast(mustFightText);
        }
        else
        {
            UIMgr.instance.OpenPanel<QuestRewardTip>().ShowItemList(ToQuestRewards(row.Rewards), Text(SharedTexts.RewardPreview), "", (int)(isOpened ? BoxStatus.Taken : BoxStatus.NotEarned));
        }
    }
}
