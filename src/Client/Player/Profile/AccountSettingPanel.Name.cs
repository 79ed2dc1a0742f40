using Vantor.Sys.Item;

namespace Vantor.UI.Account;

/// <content>The part of the panel for changing the player's name. A change costs a rename card and has to be confirmed.</content>
public sealed partial class AccountSettingPanel
{
    /// <summary>Maximum length of a player's name in bytes. A Chinese character counts as two.</summary>
    internal const int MaxNameLength = 14;

    private const int _renameFailedText = 678008;

    /// <summary>The panel for typing the name; null while it is closed.</summary>
    private CommonInputPanel? _InputPanel;

    /// <summary>The last name that the server has refused, and the text that says why.</summary>
    private (string Name, string Reason) _refusal;

    /// <summary>Returns the text that says why the server refuses a name.</summary>
    internal static string GetRefusalText(int refusal) => refusal switch
    {
        2 => Text(SharedTexts.RenamedTooEarly, GlobalInfo.RenamingInterval.ToString()),
        3 => Text(SharedTexts.NoRenameCard),
        4 => Text(SharedTexts.NameTaken),
        5 => Text(SharedTexts.ForbiddenWords),
        6 => Text(SharedTexts.WrongNameLength),
        _ => Text(_renameFailedText, refusal.ToString()),
    };

    private void InitName()
    {
        ShowName();
        Controls.ShowWhile("Image_EditNameFlag", Player.CheckChangeName); // until the player has changed the name once
        Controls.OnClick("Button_EditName", OnEditNameClick);
        this.Hear(SysMessageTypes.SMT_PlayerNameUpdate, On_SMT_PlayerNameUpdate);
        this.Hear<string>(SysMessageTypes.SMT_CheckPlayerName, StoreRefusal);
    }

    private void ShowName() => Write("Text_Name", Label.Escape(Player.GetPlayerData().Name));

    private void On_SMT_PlayerNameUpdate()
    {
        ShowName(); // after a refusal this is still the old name
        Controls.ShowWhile("Image_EditNameFlag", static () => false); // hides the red dot, even if the server has refused the name
    }

    private void OnEditNameClick()
    {
        if (!Player.CheckChangeNameTime())
        {
            Toast(Text(SharedTexts.RenamedTooEarly, GlobalInfo.RenamingInterval.ToString()));
        }
        else if (ItemSys.GetInstance().GetItemCount(GlobalInfo.RenamingConsumption) < 1)
        {
            Toast(SharedTexts.NoRenameCard);
        }
        else
        {
            var card = SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(GlobalInfo.RenamingConsumption)?.Icon ?? 0;
            _InputPanel = MessagePanelMgr.GetInstance().ShowInputPanel(SharedTexts.EnterNewName, OnNameTyped, CheckName, MaxNameLength, ResId: card, resCount: 1);
            _InputPanel.FindMistake = FindMistake;
        }
    }

    /// <summary>Returns a text about what is wrong with a name. If nothing is wrong, returns null and asks the server to check the name, too.</summary>
    private string? CheckName(string name)
    {
        var mistake = FindMistake(name);
        if (mistake == null)
        {
            Player.CheckUserName(name);
        }
        return mistake;
    }

    /// <summary>Returns a text about what is wrong with a name, as far as the server has already answered; null for nothing.</summary>
    private string? FindMistake(string name)
    {
        const int sameNameText = 92161;
        if (name == "")
        {
            return Red(SharedTexts.NameMissing);
        }
        if (name == Player.GetPlayerData().Name)
        {
            return Red(sameNameText);
        }
        return name == _refusal.Name ? _refusal.Reason.InRed() : null;
    }

    private void StoreRefusal(int Result, string name)
    {
        if (Result == 0)
        {
            _refusal = default;
            if (_InputPanel != null)
            {
                _InputPanel.UpdateMistake(); // hides the refusal of an earlier name
            }
            return;
        }
        _refusal = (name, GetRefusalText(Result));
        if (_InputPanel != null)
        {
            _InputPanel.ShowTitle(_refusal.Reason.InRed());
        }
    }

    private void OnNameTyped(bool IsOK, string name)
    {
        const int useNameQuestionText = 92159;
        _InputPanel = null;
        if (IsOK)
        {
            MessagePanelMgr.GetInstance().Ask($"{Text(useNameQuestionText)}\n<color=#FFC93C>{Label.Escape(name)}</color>", () => Player.RequestUpdateName(name));
        }
    }

    private static string Red(int text) => Text(text).InRed();
}
