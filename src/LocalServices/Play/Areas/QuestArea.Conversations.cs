using QuestMsg;

namespace Vantor.LocalServices;

/// <content>The part of QuestArea for steps that are completed by a conversation.</content>
internal sealed partial class QuestArea
{
    private void CompleteConversation(MSG_REQUEST_NPC request)
    {
        var quest = Find(request.QuestId);
        var step = quest == null ? null : StepOf(quest);
        // QuestValue1 is the NPC, and QuestValue2 the id of the conversation.
        var matches = step != null && step.QuestValue2 == request.Value && (Goal)step.SubType switch
        {
            Goal.Talk or Goal.SpecialTalk => step.QuestValue1 == request.NpcId,
            Goal.TalkAtHome => request.NpcId == 0,
            _ => false,
        };
        Send(new MSG_RESP_NPC { RetCode = (int)(matches ? Refusal.None : Refusal.Unspecified) });
        if (matches)
        {
            FinishStep(quest!);
        }
    }

    /// <summary>
    /// Completes a step with the goal <see cref="Goal.SpecialTalk"/> as soon as the player clicks the quest, and the island jumps to the NPC.
    /// </summary>
    private void CompleteSpecialConversation(MSG_REQUEST_SPECIAL_DIALOGUE request)
    {
        var quest = Find(request.QuestId);
        var matches = quest != null && quest.Step == request.Step && (Goal)StepOf(quest).SubType == Goal.SpecialTalk;
        Send(new MSG_RESP_SPECIAL_DIALOGUE { RetCode = (int)(matches ? Refusal.None : Refusal.Unspecified) });
        if (matches)
        {
            FinishStep(quest!);
        }
    }

    private void FinishStep(QUEST_INFO quest)
    {
        if (quest.Step == 0 || quest.Value > 0)
        {
            return; // the reward was already claimed (step 0), or the last step is done
        }
        if (quest.Step < QuestTable[quest.Id].StepInfoList.Count)
        {
            quest.Step++;
        }
        else
        {
            quest.Value = Math.Max(StepOf(quest).GetTargetValue(), 1);
        }
        Send(new MSG_NOTICE_UPDATE_QUEST { QuestData = { quest } });
    }
}
