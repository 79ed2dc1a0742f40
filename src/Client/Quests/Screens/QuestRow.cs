using System.Collections;
using QuestMsg;
using Vantor.Sys.Quest;
using Vantor.UI.Main;

namespace Vantor.UI.Quest;

/// <summary>A quest with its rewards, and a button that claims them or leads to where the quest is done.</summary>
public abstract class QuestRow : SkinPart
{
    private const int _goesOn = 405152;

    /// <summary>The row's number, as its owner counts.</summary>
    private int ItemId;
    private bool _finishesByItself;

    /// <summary>The player has claimed this quest's rewards, and the server hasn't answered yet.</summary>
    private bool DoEffect;

    /// <summary>The player has claimed the rewards of this row.</summary>
    public event Action<int>? OnRewardClickCallback;

    /// <summary>The rewards have arrived.</summary>
    public event Action? OnPlayRewardOver;

    protected QuestUIData _QuestUIData { get; private set; } = null!;

    /// <summary>What is shown of the quest.</summary>
    protected QuestDecomposer_Base _QuestDecomposer { get; private set; } = null!;

    /// <summary>Seconds until the rewards have arrived, and all is shown anew.</summary>
    protected virtual float DelayRefesh => 0.6f;

    public int GetItemId() => ItemId;

    /// <summary>The answer has come.</summary>
    /// <returns>Whether rewards fly now.</returns>
    public bool PlayeRewardEffect(bool ok, PlayerResourcesPanel? balances)
    {
        var isPlayed = DoEffect && ok;
        DoEffect = false;
        if (isPlayed)
        {
            LetFly(balances);
            StartRoutine(Arrive());
        }
        return isPlayed;
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Reward", () =>
        {
            QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttQuest, _QuestUIData.QuestInfo.Id);
            DoEffect = true;
            OnRewardClickCallback?.Invoke(ItemId);
        });
        Controls.OnClick("Button_Go", Go);
    }

    protected abstract void LetFly(PlayerResourcesPanel? balances);

    /// <summary>Tells that the player goes to where the quest is done.</summary>
    protected abstract void Leave();

    /// <summary>The buttons, or what the quest waits for.</summary>
    protected void Show(QuestUIData quest, int itemId, QuestStepInfo step)
    {
        _QuestUIData = quest;
        ItemId = itemId;
        _QuestDecomposer = QuestSys.GetInstance().GetQuestDecomposerFactory().GetQuestDecomposer(quest.QuestInfo.Id, step);
        _finishesByItself = step.ButtonFlag == 1;
        var status = quest.QuestData == null ? QuestStatus.Disabled : QuestSys.GetInstance().GetQuestStatus(quest.QuestData, quest.QuestInfo, _QuestDecomposer);
        var isLocked = status == QuestStatus.Disabled;
        Controls.Get("GO_Items").SetActive(!isLocked);
        Controls.Get("Text_Conditon").SetActive(isLocked);
        Controls.Get("Button_Reward").SetActive(status == QuestStatus.Reward);
        Controls.Get("Button_Go").SetActive(status == QuestStatus.Running);
        Controls.Get("Button_Go").SetCaption(Text(_finishesByItself ? _goesOn : SharedTexts.Go));
        if (isLocked)
        {
            Controls.Get<Label>("Text_Conditon").Text = QuestDecomposer_Base.WhatIsMissing(quest.QuestInfo);
        }
    }

    private IEnumerator Arrive()
    {
        yield return Wait.Seconds(DelayRefesh);
        OnPlayRewardOver?.Invoke();
    }

    private void Go()
    {
        const int finishesByItself = 150097;
        if (_finishesByItself)
        {
            Toast(finishesByItself);
            return;
        }
        if (_QuestDecomposer.CloseSelf())
        {
            Leave();
        }
        _QuestDecomposer.Implement();
    }
}
