import type { VynCurrency } from '../../vyn/vyn';

/** Lets a counter count up while the icons of a heap arrive. They are only shown: what they are worth is booked at the end. */
export class CountUp {
  private arrived = 0;
  private shown = 0;

  constructor(
    private readonly currency: VynCurrency.BaseCurrency,
    private amount: number,
    private readonly icons: number,
  ) {}

  add(): void {
    this.arrived += 1;
    this.show(Math.round((this.amount * this.arrived) / this.icons));
  }

  /** Takes back what is shown, and shows no more. */
  end(): void {
    this.amount = 0;
    this.show(0);
  }

  private show(amount: number): void {
    this.currency.showAhead(amount - this.shown);
    this.shown = amount;
  }
}
