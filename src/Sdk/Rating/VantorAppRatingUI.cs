namespace Vantor.SDK;

/// <summary>Asks the player to rate the game, for games without their own rating dialogs.</summary>
public static class VantorAppRatingUI
{
    /// <summary>Asks for a rating in the way that the app configuration sets. Does nothing if ratings are disabled, or after an error.</summary>
    public static async Task Ask(VantorAppRating rating)
    {
        var (_, withQuestion, storeOnly) = await rating.RequestReview();
        if (storeOnly != null)
        {
            await storeOnly.GoRating();
        }
        else if (withQuestion != null)
        {
            var question = VantorScreen.Open<VantorStandardRatingBehaviour>(VantorStandardRatingBehaviour.Skin);
            question.LikeAction = () => OfferStore(withQuestion);
            question.UnlikeAction = () => OfferForm(withQuestion);
            question.Show();
        }
    }

    private static void OfferStore(VantorStandardAppRating rating)
    {
        var offer = VantorScreen.Open<VantorStandardPraiseRatingBehaviour>(VantorStandardPraiseRatingBehaviour.Skin);
        offer.ConfirmAction = rating.Like;
        offer.Show();
    }

    private static void OfferForm(VantorStandardAppRating rating)
    {
        var offer = VantorScreen.Open<VantorStandardNegativeRatingBehaviour>(VantorStandardNegativeRatingBehaviour.Skin);
        offer.ConfirmAction = () =>
        {
            var form = VantorScreen.Open<VantorStandardNegativeSubmitRatingBehaviour>(VantorStandardNegativeSubmitRatingBehaviour.Skin);
            form.ConfirmAction = () => Submit(rating, form).Forget();
            form.Show();
        };
        offer.Show();
    }

    /// <summary>Sends the player's feedback. Does nothing if the stars or the text are missing.</summary>
    private static async Task Submit(VantorStandardAppRating rating, VantorStandardNegativeSubmitRatingBehaviour form)
    {
        const string suggestion = "1"; // the kind of feedback
        var content = form.GetContent().Trim();
        if (form.Rate == 0 || content == "")
        {
            return;
        }
        var error = await VantorCommonLoadingDialog.While(rating.Feedback(form.Rate, suggestion, content));
        if (error.IsOccurred)
        {
            var texts = ModulesManager.ShareInstance.Get<VantorI18N>();
            await VantorCommonErrorDialog.ShowDialog(texts.GetString("Common_Error_Label"), texts.GetString("Common_Operate_Fail"), errorCode: error.GetReadableUniqueCode(), hidesCancel: true);
        }
        else if (form != null) // null if the form was destroyed while the feedback was being sent
        {
            form.Close();
            VantorScreen.Open<VantorStandardNegativeSubmitSuccessBehaviour>(VantorStandardNegativeSubmitSuccessBehaviour.Skin).Show();
        }
    }
}
