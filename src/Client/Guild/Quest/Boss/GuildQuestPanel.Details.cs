using GuildQuestMsg;
using Vantor.Controller.Sound;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Guild.Quest;

/// <content>The part that shows the selected boss.</content>
public sealed partial class GuildQuestPanel
{
    /// <summary>Selects the boss that is awake or resting, or the strongest boss that the guild can wake.</summary>
    private void ShowGBossInfo()
    {
        var id = _bossState.Status switch
        {
            BOSS_STATUS.BsActive or BOSS_STATUS.BsCooldown => _bossState.SelectListId,
            BOSS_STATUS.BsAvailable => _bossState.MaxListId,
            _ => 0,
        };
        if (SchemeMgr.singleton.GetGuildBossInfoMgr().GetGuildBossInfo(id) is { } boss)
        {
            OnGBossItemClickEvent(boss);
            _list.SetContentPosByItemId(_list._SelectedItemId - 1); // scrolls so that the previous boss is visible, too
        }
    }

    private void FillBossRow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<GuildBossItem>(added => added.GBossItemClickEvent += chosen =>
            OnGBossItemClickEvent(SchemeMgr.singleton.GetGuildBossInfoMgr().GetGuildBossInfo(_bosses[chosen])!));
        var id = _bosses[index];
        var isAwake = id == _bossState.SelectListId && _bossState.Status == BOSS_STATUS.BsActive;
        item.Show(index, SchemeMgr.singleton.GetGuildBossInfoMgr().GetGuildBossInfo(id)!, isLocked: id > _bossState.MaxListId, isAwake);
    }

    /// <summary>Selects a boss and shows its details.</summary>
    private void OnGBossItemClickEvent(GuildBossInfo boss)
    {
        if (boss != guildBossInfo)
        {
            guildBossInfo = boss;
            SceneObject.Destroy(_stage);
            _stage = Backdrops.Show(Controls.Get("GO_Stage"), $"GuildBoss{boss.Icon}.prefab");
            LetBossRoar();
            var highestReward = boss.DamageReward.Values.LastOrDefault();
            RewardCells.Show(Controls.Get("GO_Reward"), highestReward?.RewardList ?? []);
        }
        _list.Init(_bosses.Count, ABResourcesFolder.GetInstance().UI.Guild.Boss.Prefab.GuildBossItem_prefab.LoadTemplate(), Refresh: true);
        _list.SetSelectedItem(_bosses.IndexOf(boss.ListId));
        _rewards.CheckRewardBoxState(_bossState);
        _ranks.ShowSelf(_bossState.PersonalDamage);
        ShowDetails();
        ShowTime();
    }

    /// <summary>Lets the shown boss roar, if it can.</summary>
    private void LetBossRoar()
    {
        const string roar = "_roar";
        const int roarSound = 2014;
        if (_stage != null && _stage.Transform.Find("Boss") is var boss && boss != null && boss.Owner.GetComponentInChildren<Animator>() is var animator && animator != null
            && animator.Parameters.Any(static parameter => parameter.Name == roar))
        {
            animator.SetTrigger(roar);
            SoundController.singleton.PlaySound(roarSound, source: null);
        }
    }

    private void ShowDetails()
    {
        const int wakeText = 80079;
        const int recoveringText = 60;
        const int fightTogetherText = 80125;
        if (guildBossInfo is not { } boss)
        {
            return;
        }
        var isLocked = boss.ListId > _bossState.MaxListId;
        var isAwake = _bossState.SelectListId == boss.ListId && _bossState.Status == BOSS_STATUS.BsActive;
        var isCurrent = _bossState.IsCurrent(boss.ListId); // awake, or resting after its battle
        Controls.Get("GO_BossDamage").SetActive(isCurrent);
        Controls.Get("GO_DamageReward").SetActive(!isCurrent);
        Controls.Get("GO_HistoryInfo").SetActive(!isCurrent && !isLocked);
        Controls.Get("GO_UnLockInfo").SetActive(isLocked);
        Controls.Get("GO_Cost").SetActive(!isLocked);
        Controls.Get("Image_Cost").SetActive(!isAwake);
        Controls.Get("Button_Go").SetActive(!isLocked);
        Controls.Get<Image>("Button_Go").SetGrey(!isAwake && (_bossState.Status != BOSS_STATUS.BsAvailable || !CanWake));
        var goText = isAwake ? SharedTexts.Go : wakeText;
        Controls.Get("Button_Go").SetCaption(Text(_bossState.Status == BOSS_STATUS.BsCooldown ? recoveringText : goText));
        Controls.Get<Label>("Text_Name").Text = Text(boss.Name);
        Controls.Get<Label>("Text_Tip").Text = _bossState.Status == BOSS_STATUS.BsCooldown ? "" : Text(fightTogetherText);
        Controls.Get<Label>("Text_Cost").Text = isAwake ? DescribeAttempts() : DescribeCost(boss);
        Controls.Get<Label>("Text_HistoryHigh").Text = UITools.GetInstance().ShowNumber(_bossState.History.TryGetValue((ulong)boss.ListId, out var best) ? best : 0);
        Controls.Get<Label>("Text_UnLock").Text = DescribeCondition(boss);
    }

    private static string DescribeAttempts()
    {
        const int attemptsLeftText = 80126;
        var count = Quests.GetBossFightCountInfo();
        var total = count == null ? 0 : count.FreeTotalCount + count.PayTotalCount;
        var used = count == null ? 0 : count.FreeUsedCount + count.PayUsedCount;
        return $"{Text(attemptsLeftText)}{Colon}{total - used}/{total}";
    }

    private static string DescribeCost(GuildBossInfo boss)
    {
        var tools = UITools.GetInstance();
        var money = tools.ShowNumber((ulong)Money);
        return $"{(Money < boss.OpenCost ? money.InRed() : money)}/{tools.ShowNumber((ulong)boss.OpenCost)}";
    }

    /// <summary>Returns the condition for unlocking a boss: the previous boss must be defeated.</summary>
    private string DescribeCondition(GuildBossInfo boss)
    {
        const int beatToUnlockText = 85552;
        var previous = SchemeMgr.singleton.GetGuildBossInfoMgr().GetGuildBossInfo(_bosses[Math.Max(0, _bosses.IndexOf(boss.ListId) - 1)])!;
        return Text(beatToUnlockText, $"{GameStringMgr.GetInstance().GetLv()}{previous.Lv}", Text(previous.Name), UITools.GetInstance().ShowNumber((ulong)previous.MaxDamage));
    }

    /// <summary>
    /// Shows how long the current boss stays awake or rests; until then, no other can be woken. If the player is looking at another boss, the time and
    /// the ranking say to which boss they belong.
    /// </summary>
    private void ShowTime()
    {
        const int otherIsAwakeText = 683109;
        const int rankText = 85523;
        const int rankingOfBossText = 683110;
        var isActive = _bossState.Status == BOSS_STATUS.BsActive;
        var isTimed = isActive || _bossState.Status == BOSS_STATUS.BsCooldown;
        var other = isTimed && guildBossInfo?.ListId != _bossState.SelectListId ? SchemeMgr.singleton.GetGuildBossInfoMgr().GetGuildBossInfo(_bossState.SelectListId) : null;
        Controls.Get("GO_Time").SetActive(isTimed);
        var timeText = (isActive, other) switch
        {
            (true, null) => Text(SharedTexts.GuildEventEndsIn),
            (true, _) => Text(otherIsAwakeText, Text(other.Name), "{0}"), // ShowTime replaces {0} with the time
            _ => Text(SharedTexts.ReadyAgainIn),
        };
        _time.ShowTime(SysMgr.GetInstance().SecondsUntil(isActive ? _bossState.ActiveExpireAt : _bossState.CooldownExpireAt), styleTxt: timeText, aType: TimeTextType.DayAndHourType);
        Controls.Get<Label>("Text_Ranked").Text = other == null ? Text(rankText) : Text(rankingOfBossText, Text(other.Name));
    }
}
