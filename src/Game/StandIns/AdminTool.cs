namespace Sorvik.Game;

public sealed class AdminTool
{
    public static readonly AdminTool Instance = new();

    public void AddTransactionToBulk(eItemID currency, int currencyAmount, string item) { }
    public void Send_Login() { }
}
