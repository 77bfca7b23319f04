/*
 * Starts empty, so an unreadable list lets nobody in through DebuggerValidUsers.
 */
namespace TessaSort.App;

public sealed class ValidUsers
{
    public List<string> UsersList = [];
}
