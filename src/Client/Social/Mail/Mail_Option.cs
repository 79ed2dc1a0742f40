namespace Vantor.UI.Mail;

/// <summary>An option in a survey, for the sender, the recipients and the results.</summary>
public sealed partial class Mail_Option : SkinPart
{
    private InputField text_Input = null!;
    private SceneObject go_Sel = null!;
    private int index;

    /// <summary>Raised when a recipient clicks the option. The arguments are the option's index, and whether it is now selected.</summary>
    public event Action<int, bool>? OptionClickEvent;

    /// <summary>Raised after each change of the text by the sender. The arguments are the option's index and the text.</summary>
    public event Action<int, string>? EditTextFinishEvent;

    /// <summary>Shows an option. In the results, or once the player has answered, it can't be clicked.</summary>
    /// <param name="count">Number of votes for this option.</param>
    /// <param name="partakeCount">Number of players who were asked; 0 to hide the votes.</param>
    /// <param name="isInvested">Whether the player has answered the survey.</param>
    public void InitOptionItem(int aIndex, string text, int count, int partakeCount, bool isInvested)
    {
        const int votesText = 682034;
        index = aIndex;
        text_Input.SetQuietly(text);
        var isReadOnly = partakeCount > 0 || isInvested;
        Controls.Get<Button>("Button_Sel").Enabled = !isReadOnly;
        var reply = Controls.Get<Label>("Text_Reply");
        reply.Owner.SetActive(partakeCount > 0);
        reply.Text = Text(votesText, $"{count}", $"{partakeCount}");
        go_Sel.SetActive(isReadOnly); // a read-only option always has a check mark, even if the player didn't choose it
    }

    /// <summary>Makes the text read-only. A click then selects the option.</summary>
    public void SetUnEdit() => text_Input.Enabled = text_Input.GetComponent<Image>()!.Enabled = false;

    /// <summary>Adds a check mark to this option of the survey.</summary>
    public void SelState() => go_Sel.SetActive(true);

    protected override void Created()
    {
        text_Input = Controls.Get<InputField>("Text_Input");
        go_Sel = Controls.Get("Image_Sel");
        text_Input.Changed.Add(text => EditTextFinishEvent?.Invoke(index, text));
        Controls.OnClick("Button_Sel", () =>
        {
            if (text_Input.Enabled)
            {
                text_Input.Focus();
                return;
            }
            go_Sel.SetActive(!go_Sel.ActiveSelf);
            OptionClickEvent?.Invoke(index, go_Sel.ActiveSelf);
        });
    }

    /// <summary>While the option can be written, marks it if it has a text or the player is about to write one.</summary>
    protected override void Frame()
    {
        if (text_Input.Enabled)
        {
            go_Sel.SetActive(text_Input.IsFocused || text_Input.Text != "");
        }
    }
}
