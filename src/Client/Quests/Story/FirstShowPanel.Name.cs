using Vantor.UI.Account;

namespace Vantor.UI.Guide;

/// <content>The question for the new player's name, which a robin asks in front of the picture of the island.</content>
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

    /// <summary>Asks for the player's name, or goes on to the story's battle if the player already has one.</summary>
    private void AskName()
    {
        // CheckChangeName is true until the player has chosen a name. Win_Interface is the platform without accounts.
        // There, players enter their name when they sign in.
        if (PlayerSys.GetInstance().CheckChangeName() && PlateformInterface.GetInstance().GetPlateformInterface() is not Win_Interface)
        {
            Controls.Get("GO_Name").SetActive(true);
            Pointers.Selected = _name.Owner;
            return;
        }
        PlayAnimation(); // the transition into the battle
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
            Controls.Get<Label>("Text_Question").Text = Text(AccountSettingPanel.GetRefusalText(refusal));
            _name.Text = "";
            Pointers.Selected = _name.Owner;
        }
        else if (Controls.Get("GO_Name").ActiveSelf)
        {
            Controls.Get("GO_Name").SetActive(false);
            PlayAnimation();
        }
    }
}
