namespace Vantor.SDK;

/// <summary>Asks for the player's opinion by the SDK's own dialogs, for games that have none.</summary>
public sealed class VantorAppRatingUI : AbstractBaseModule
{
    private const string _confirm = "Confirm";

    private static readonly string[] _buttons = [_confirm, "Close"];

    private static VantorI18N Texts => ModulesManager.ShareInstance.Get<VantorI18N>();

    private static VantorAppRating Rating => ModulesManager.ShareInstance.GetAppRating(null);

    public async Task Ask()
    {
        var (_, store) = await Rating.RequestReview();
        if (store == null)
        {
            return;
        }
        if (Rating.Mode == VantorAppRatingMode.Minimized)
        {
            const string dialog = "AppRatingMinimizedDialog";
            var question = string.Format(Texts.GetString("Goto_Market_Tip"), store.Name);
            Go(await VantorDialogBehaviour.Ask(dialog, [.. _buttons, "Cancel"], [("Text", question), (_confirm, Texts.GetString("Rate")), ("Cancel", Texts.GetString("Rate_Later"))]));
            return;
        }
        const string like = "Like";
        const string unlike = "Unlike";
        switch (await Show("AppRatingStandardDialog", [like, unlike, "Close"], ("Text", "AppRating_If_Like"), (like, "AppRating_Like"), (unlike, "AppRating_Unlike")))
        {
            case like:
                Go(await Show("AppRatingStandardPraiseDialog", _buttons, ("Text", "AppRating_Rate_Tip"), (_confirm, "AppRating_Rate")));
                break;
            case unlike when await Show("AppRatingStandardNegativeDialog", _buttons, ("Text", "AppRating_Feedback_Tip"), (_confirm, "AppRating_Feedback")) == _confirm:
                if (await VantorScreen.Open<VantorStandardNegativeSubmitRatingBehaviour>(VantorStandardNegativeSubmitRatingBehaviour.Skin).Show(Submit))
                {
                    await Show("AppRatingStandardNegativeSubmitSuccessDialog", _buttons, ("Text", "AppRating_Feedback_Success_Tip"), (_confirm, "AppRating_Feedback_Success_Close"));
                }
                break;
        }

        void Go(string answer)
        {
            if (answer == _confirm)
            {
                store.OpenStore();
            }
        }
    }

    private static async Task<bool> Submit(int stars, string content)
    {
        const string suggestion = "1";
        var error = await Rating.Feedback(stars, suggestion, content);
        if (error.IsOccurred)
        {
            await VantorCommonErrorDialog.ShowDialog(Texts.GetString("Common_Error_Label"), Texts.GetString("Common_Operate_Fail"), errorCode: error.GetReadableUniqueCode(), hidesClose: true);
        }
        return error.IsNone;
    }

    private static Task<string> Show(string dialog, string[] buttons, params (string Place, string Key)[] texts) =>
        VantorDialogBehaviour.Ask(dialog, buttons, [.. texts.Select(static text => (text.Place, Texts.GetString(text.Key)))]);
}
