using Vantor.UI.Account;

namespace Vantor.UI.Guide;

/// <content>The part that asks new players for their name.</content>
public sealed partial class FirstShowPanel
{
    private InputField _name = null!;

    private void InitName()
    {
        Controls.Get("GO_Name").AddComponent<GuideTip>();
        _name = Controls.Get<InputField>("InputField");
        _name.Owner.GetOrAddComponent<InputCtrl>().SetLimitLength(AccountSettingPanel.MaxNameLength);
        _name.Submitted.Add(_ => SubmitName());
        _name.Changed.Add(_ => UpdateOkButton());
        Controls.OnClick("Button_OK", SubmitName);
        UpdateOkButton();
        this.HearResult(SysMessageTypes.SMT_PlayerNameUpdate, OnNamed);
    }

    /// <summary>Asks for the player's name. If the player already has a name, starts the transition into the battle.</summary>
    private void AskName()
    {
        var hasChosenName = !PlayerSys.GetInstance().CheckChangeName();
        // On the platform Win_Interface, the login panel has already asked for the name.
        var hasNameFromLogin = PlateformInterface.GetInstance().GetPlateformInterface() is Win_Interface;
        if (hasChosenName || hasNameFromLogin)
        {
            PlayAnimation(); // the transition into the battle
            return;
        }
        Controls.Get("GO_Name").SetActive(true);
        Pointers.Selected = _name.Owner;
    }

    private void UpdateOkButton() => Controls.Get<Button>("Button_OK").Interactable = _name.Text.Trim() != "";

    private void SubmitName()
    {
        if (_name.Text.Trim() is var name && name != "")
        {
            PlayerSys.GetInstance().RequestUpdateName(name);
            return;
        }
        Pointers.Selected = _name.Owner;
    }

    private void OnNamed(int refusal)
    {
        if (refusal != 0)
        {
            Controls.Get<Label>("Text_Question").Text = AccountSettingPanel.GetRefusalText(refusal);
            _name.Focus();
            _name.Select(0, _name.Text.Length); // so that typing replaces the refused name
        }
        else if (Controls.Get("GO_Name").ActiveSelf)
        {
            Controls.Get("GO_Name").SetActive(false);
            PlayAnimation();
        }
    }
}
