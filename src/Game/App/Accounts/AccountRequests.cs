using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>What the game asks its account server for. No answer means that nothing has changed.</summary>
public sealed class AccountRequests(ServerClient server, ServerEndpoints endpoints)
{
    public Task<AccountConnectResponseData?> Connect(AccountConnectRequestData request) =>
        Ask<AccountConnectResponseData>(endpoints.AccountConnectURL, request);

    public async Task<bool> Logout(AccountLogoutRequestData request) => (await Send(endpoints.AccountLogoutURL, request)).IsSuccess;

    public Task<DelectAccountResponse?> Delete(DeleteAccountRequestData request) =>
        Ask<DelectAccountResponse>(endpoints.AccountDeleteURL, request);

    async Task<T?> Ask<T>(string address, object request)
        where T : class
    {
        var reply = await Send(address, request);
        return reply.Code == 200 && Json.TryRead<T>(reply.Text, out var answer) ? answer : null;
    }

    async Task<ServerReply> Send(string address, object request)
    {
        var reply = await server.Post(address, Json.Write(request));
        // What it says has the player's id in it.
        Log.Info("ACC", $"Hex Server: ResponseCode: {reply.Code}");
        return reply;
    }
}
