/*
 * Shapes the tag reply, which UserTagSystem reads from the server and keeps on the device.
 */
namespace TessaSort.App;

public sealed class UserTagAPIResponse
{
    public bool status;
    public UserTagInfo data = new();
}

public sealed class UserTagInfo
{
    public string tag = UserTagSystem.NoTag;
}
