using TessaSort.App;
using TessaSort.Engine;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>Asks whether all shall be gone, and says whether it is.</summary>
public sealed class AccountDeletionView : AccountQuestionView
{
    readonly UserProgressDeletion _deletion;

    public AccountDeletionView(Device device, UserProgressDeletion deletion)
        : base(device, AccountDeletionDescription, AccountDeletionDelete, AccountDeletionClose)
    {
        _deletion = deletion;
        this.KeyWord = AccountDeletionTitle;
    }

    protected override async void Begin()
    {
        if (await _deletion.DeleteAccount())
            ShowDeleted();
        else
            ShowStatus(isDone: false, AccountDeleteFailTxt, isOver: false);
    }

    /// <summary>There is nothing left to ask.</summary>
    public void ShowDeleted() => ShowStatus(isDone: true, AccountDeleteSuccessTxt, isOver: true);
}
