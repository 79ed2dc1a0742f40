using System.Collections;
using QuestMsg;
using Vantor.Sys.Quest;
using Vantor.UI.Main;

namespace Vantor.UI.Quest;

/// <summary>Base class for a row with a quest, its rewards, and a button that claims them or leads to where the quest is done.</summary>
public abstract class QuestRow : SkinPart
{
    private const int _ongoingText = 405152;

    /// <summary>Index of the row in its list.</summary>
    private int ItemId;

    /// <summary>Whether the quest advances without the player, so that the button leads nowhere.</summary>
    private bool _finishesByItself;

    /// <summary>Whether the player has claimed the rewards, and the server hasn't answered yet.</summary>
    private bool DoEffect;

    /// <summary>Raised when the player claims the rewards; the argument is the index of the row.</summary>
    public event Action<int>? OnRewardClickCallback;

    /// <summary>Raised when the animation of the rewards is over.</summary>
    public event Action? OnPlayRewardOver;

    protected QuestUIData _QuestUIData { get; private set; } = null!;

    /// <summary>The shown step of the quest.</summary>
    protected QuestDecomposer_Base _QuestDecomposer { get; private set; } = null!;

    /// <summary>Duration of the rewards' animation in seconds, after which the quest panel is updated.</summary>
    protected virtual float DelayRefesh => 0.6f;

    /// <summary>Returns the index of the row in its list.</summary>
    public int GetItemId() => ItemId;

    /// <summary>
    /// Plays the animation of the rewards, if they were claimed in this row. Called with the server's answer. Returns whether it plays.
    /// </summary>
    /// <param name="ok">Whether the server has granted the reward.</param>
    /// <param name="resourceBar">The resource bar to which the rewards fly.</param>
    public bool PlayeRewardEffect(bool ok, PlayerResourcesPanel? resourceBar)
    {
        var isPlayed = DoEffect && ok;
        DoEffect = false;
        if (isPlayed)
        {
            PlayRewardAnimation(resourceBar);
            StartRoutine(EndRewardAnimation());
        }
        return isPlayed;
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Reward", () =>
        {
            QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttQuest, _QuestUIData.QuestData!.Id); // QuestInfo is another quest if the table lacks this one
            DoEffect = true;
            OnRewardClickCallback?.Invoke(ItemId);
        });
        Controls.OnClick("Button_Go", Go);
    }

    protected abstract void PlayRewardAnimation(PlayerResourcesPanel? resourceBar);

    /// <summary>Closes the panel with the quests, because the player leaves to work on one.</summary>
    protected abstract void Leave();

    /// <summary>Shows the quest, with its buttons or with what the player still needs for it.</summary>
    protected void Show(QuestUIData quest, int index, QuestStepInfo step)
    {
        _QuestUIData = quest;
        ItemId = index;
        _QuestDecomposer = QuestSys.GetInstance().GetQuestDecomposerFactory().GetQuestDecomposer(quest.QuestInfo.Id, step);
        _finishesByItself = step.ButtonFlag == 1;
        var status = quest.QuestData == null ? QuestStatus.Disabled : QuestSys.GetInstance().GetQuestStatus(quest.QuestData, quest.QuestInfo, _QuestDecomposer);
        var isLocked = status == QuestStatus.Disabled;
        Controls.Get("GO_Items").SetActive(!isLocked);
        Controls.Get("Text_Conditon").SetActive(isLocked);
        Controls.Get("Button_Reward").SetActive(status == QuestStatus.Reward);
        Controls.Get("Button_Go").SetActive(status == QuestStatus.Running);
        Controls.Get("Button_Go").SetCaption(Text(_finishesByItself ? _ongoingText : SharedTexts.Go));
        if (isLocked)
        {
            Controls.Get<Label>("Text_Conditon").Text = QuestDecomposer_Base.DescribeMissing(quest.QuestInfo);
        }
    }

    private IEnumerator EndRewardAnimation()
    {
        yield return Wait.Seconds(DelayRefesh);
        OnPlayRewardOver?.Invoke();
    }

    private void Go()
    {
        const int finishesByItselfText = 150097;
        if (_finishesByItself)
        {
            Toast(finishesByItselfText);
            return;
        }
        if (_QuestDecomposer.CloseSelf()) // the step is done elsewhere, so the quest panel closes
        {
            Leave();
        }
        _QuestDecomposer.Implement(); // leads the player to where the step is done, or says what is missing
    }
}
